# The defence party
== 001
tansy: アリーナでは、きみも挑まれる側。<BR>留守を守る[cus color=gold]防衛パーティ[cus color=end]を決めよう。 | 在競技場，你也會被人挑戰。<BR>來決定留守的[cus color=gold]防衛隊伍[cus color=end]吧。
tap 0

== 002
focus 0
note low: 防衛を任せる召喚士を替えてみよう。 | 試著更換負責防衛的召喚師吧。
tap 0

== 003
focus 0
note low: この召喚士にお願いしよう。 | 就拜託這位召喚師吧。
tap 0

== 004
note: 悪魔も、枠をタップすれば入れ替えられるよ。編成は[cus color=gold]この画面を出るとき[cus color=end]に保存されるんだ。 | 點擊欄位也能更換惡魔。編成會在[cus color=gold]離開此畫面時[cus color=end]儲存。
