import { CustomTenDrawTemplateInfo } from '#features/shops/draw/customTenDrawTemplateList'
import { table } from '../sample'

export default table(CustomTenDrawTemplateInfo, [20, 60, 120, 200].map(gate => ({ gate })))
