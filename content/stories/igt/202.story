# The leader's party
== 001
focus 0
note bottom: リーダーのパーティは、ホームやプロフィールに表示されます。 | 隊長的隊伍會顯示在主頁與個人資料中。
unfocus
note bottom: 別のパーティをリーダーにしてみましょう。 | 試著把另一支隊伍設為隊長吧。
tap 1

== 002
wendle smile: リーダーが替わったね。いつでも元に戻せるよ。 | 隊長換好了。隨時都可以換回來喔。
