# The tutorial dungeon: the heal spot
== 001
event TUT_START TUT_05
note top: 泉では各階層で1度だけ、HPとDPを回復できます。 | 泉水在每個樓層只能使用1次，可以恢復HP與DP。
event TUT_HEAL
wait 300
tap 3
event TUT_END TUT_05
