# Asking a player who has helped to be a friend
== 001
focus 0
note top: このプレイヤーが助けてくれたよ。お礼に、ぼくからフレンド申請を送っておくね。 | 這位玩家支援了你。我先幫你送出好友申請當作謝禮囉。

== 002
wendle smile: 申請を送ったよ。フレンドが増えると、もっと助けてもらえるんだ。 | 申請送出去了。好友越多，就能得到越多幫助喔。
