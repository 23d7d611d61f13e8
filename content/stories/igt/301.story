# The altar, at the first visit
== 001
lunetta smile: ようこそ、育成の祭壇へ。<BR>わたしはルネッタと申します。 | 歡迎來到培育祭壇。<BR>我叫露涅塔。
lunetta: ここでは、仲間の悪魔を強く育てられます。<BR>まずは[cus color=gold]強化[cus color=end]から始めるとよいでしょう。 | 在這裡可以把惡魔夥伴培育得更強。<BR>先從[cus color=gold]強化[cus color=end]開始吧。
