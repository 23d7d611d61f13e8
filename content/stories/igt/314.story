# The first true upgrade of a magatama
== 001
focus 0
note top: ここから先は「真の強化」です。成功するとは限りません。 | 接下來是「真強化」，不一定會成功。
note top: 失敗してもレベルは下がりませんが、魔貨は戻りません。 | 即使失敗等級也不會下降，但魔幣不會退還。
