#include <benchmark/benchmark.h>
#include <malloc.h>

#include "game/common/ui/dialog/Control.h"
#include "tests/game/Interface.h"

namespace {

using namespace Ashgrove::Common::UI;

// From its call to the moment when it has gone. Afterwards the client has as much memory as before.
void openDialog(benchmark::State& state) {
    tests::Interface interface;
    const auto openAndClose = [&] {
        const auto control =
            Dialog::Control::Open({.title = "合体", .msg = "よろしいですか？", .buttons = Dialog::Button::OkCancel()});
        interface.application.world().step(0.5f);
        control->Close(1);
        for (int frame = 0; frame < 4; ++frame) interface.application.world().step(0.5f);
    };
    openAndClose();
    const size_t before = mallinfo2().uordblks;
    for (auto _ : state) openAndClose();
    state.counters["bytes left behind"] = double(mallinfo2().uordblks) - double(before);
}
BENCHMARK(openDialog)->Iterations(1000);

}  // namespace
