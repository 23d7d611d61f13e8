#include "framework/components.h"

#include "engine/ComponentTable.h"
#include "engine/components.h"
#include "framework/touch/Manager.h"
#include "framework/ugui/FixedScrollRect.h"
#include "framework/ugui/PageView.h"
#include "framework/ugui/ReuseScroll.h"

namespace ZORNFW {

void addComponents(engine::ComponentTable& table) {
    engine::addComponents(table);
    table.add<Touch::Manager, uGUI::FixedScrollRect, uGUI::PageView, uGUI::ReuseScroll>();
    table.element("list", {"Image", "ScrollView"});
}

}  // namespace ZORNFW
