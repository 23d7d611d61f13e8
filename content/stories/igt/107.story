# The present box.
== 001
note: ログインボーナスや、持ちきれなかった悪魔は<BR>ここに届きます。 | 登入獎勵和放不下的惡魔<BR>都會送到這裡。
note: タップで受け取り、長押しで詳細を見られます。 | 點擊可以領取，長按可以查看詳情。
focus 0
note: [cus color=gold]すべて受け取る[cus color=end]で、まとめて受け取れます。 | 用[cus color=gold]全部領取[cus color=end]可以一次領完。
