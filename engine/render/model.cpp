#include "engine/render/model.h"

namespace OV51 {

OV_NOT_CREATABLE(TModel)

} // namespace OV51
