# Enhancing: choice, confirmation and result
== 001
note top: 練習用の悪魔を用意しました。まず、強化する悪魔を選びます。 | 已經準備好練習用的惡魔。先選擇要強化的惡魔。
tap 0
note top: 次に、経験値になる[cus color=gold]素材[cus color=end]を選びます。 | 接著選擇要化為經驗值的[cus color=gold]素材[cus color=end]。
tap 1
focus 2
note low: 強化後のレベルと、次のレベルまでの経験値がわかります。 | 這裡會顯示強化後的等級，以及距離升級的經驗值。
tap 3

== 002
note top: 素材にした悪魔は失われます。今回は魔貨はかかりません。 | 作為素材的惡魔將會消失。這次不需要魔幣。
tap 0

== 003
note top: レベルが上がりました。最大まで育てると[cus color=gold]進化[cus color=end]できます。 | 等級提升了。培育到上限就能[cus color=gold]進化[cus color=end]。
tap 0
