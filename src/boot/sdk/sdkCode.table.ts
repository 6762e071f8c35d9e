/** The platform's numbered services: calls, queries, and the callbacks that answer or come by themselves. */
export const SdkCode = {
  PACKAGE_VERSION:     4,
  SDK_ID:              5,
  GETIMEI:             14,
  deviceType:          15,
  OS_DEVICE:           22,
  GC_ID:               23,
  SYSTEM_GC:           99,
  EXITGAME:            102,
  SETKEEPSCREENON:     104,
  SETCLIPBOARD:        108,
  SHOWBROWSER:         111,
  REBOOT:              114,
  GETSCREEN_SAFEAREA:  115,      // also called back
  FOCUSIN:             170,      // callback only
  WX_MEMORY_WARNING:   173,      // callback only
  CHECK_VER_URL:       210,
  FILE_UPLOAD:         506,
  FILE_APPEND_LOG:     520,
  FILE_LOG_LIST:       521,
  SDK_READY:           2000,     // also called back
  SDK_SHOWLOGIN:       2001,     // also called back
  SDK_SHOWPAY:         2002,     // also called back
  SDK_SWITCH_ACCOUNT:  2004,     // callback only
  GUIDE_REPORT:        2005,
  SDK_LOGINOUT:        2006,     // callback only
  SDK_GETSDKSUFFIX:    2009,
  SDK_WENJUNXIAN:      2050,
  CHAT_REPROT:         11003,    // also called back
  ZF_GETFRIEND:        11014,
  WX_ZF:               11018,
  WX_KEFU:             11019,
  WX_VIDEO:            11020,    // also called back
  WX_POINT:            1000000,  // start-up progress, 1 to 18
} as const
