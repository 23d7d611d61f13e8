# The analysis
== 001
focus 0
note: ここには、狙っている敵の[cus color=gold]属性相性[cus color=end]が出るよ。「？」はまだ試していない属性。 | 這裡會顯示目標敵人的[cus color=gold]屬性相剋[cus color=end]。「？」是還沒試過的屬性。
unfocus
note: 攻撃して確かめてみよう！ | 攻擊看看，確認一下吧！
tap 1

== 002
focus 0
note: 相性がわかったね！一度わかれば、次の戦闘でも覚えているよ。 | 知道相剋關係了！只要知道過一次，下次戰鬥也會記得。
note: 今の悪魔で弱点を突けるときは、アイコンが光るんだ。 | 目前的惡魔能攻擊弱點時，圖示就會發光。
unfocus
