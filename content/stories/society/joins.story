# The prizes of a society's missions include the summoners who have heard of them: a part for each, by their ids.
== 3
korvish left voice=1: おまえの腕試し、見せてもらったぜ。<BR>殴る相手を、ちゃんと選んでやがる。 | 你的身手，我都看到了。<BR>你很清楚該揍的是誰。
korvish smile voice=2: 俺の拳も使ってくれ。<BR>謝るのは、あとでいい。 | 我的拳頭也借你用吧。<BR>道歉之後再說就好。
joins 3 smile

== 4
ombra left voice=1: 十の縁を結ぶ者が現れる、<BR>と夜が申しておりました。 | 黑夜告訴過我，<BR>會出現一個締結十段緣分的人。
ombra smile voice=2: 十一番目は、わたくしですわ。 | 第十一段，就是我了。
joins 4 smile

== 5
tansy left surprised voice=1: ねえ、聞いた？<BR>クエストを五つも片づけた新人がいるって！ | 欸，你聽說了嗎？<BR>有個新人完成了五個任務耶！
tansy smile voice=2: きみのことだよ！　次のうわさは、<BR>あたしが隣で見て広めるね。 | 就是你啦！下一個消息，<BR>我要在你身邊親眼看著傳出去。
joins 5 smile

== 7
wendle left surprised voice=1: 五回も合体させて、<BR>ひとつも壊れてない！ | 合體了五次，<BR>居然一隻都沒壞！
wendle smile voice=2: ぼくの工具も持っていくよ。<BR>壊れたら、なんでも直してあげる！ | 我把工具也帶上。<BR>要是壞了，什麼都幫你修好！
joins 7 smile
