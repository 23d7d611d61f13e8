# The long press
== 001
note low: 敵を[cus color=gold]長押し[cus color=end]すると、詳しく調べられるよ。 | [cus color=gold]長按[cus color=end]敵人就能查看詳細資料。
press 0

== 002
note bottom: わかっている相性やスキルが見られるよ。 | 可以看到已知的相剋與技能。

== 003
note: スキルも[cus color=gold]長押し[cus color=end]してみよう。 | 也[cus color=gold]長按[cus color=end]技能看看吧。
press 0

== 004
note bottom: 効果を忘れたら、<BR>いつでもこうやって確かめてね。 | 忘記效果的話，隨時都能這樣確認。
