# Selling devils
== 001
lunetta: 力を借りなくなった悪魔は、ここで[cus color=gold]魔貨とカルマ[cus color=end]に換えられます。 | 不再需要借助力量的惡魔，可以在這裡換成[cus color=gold]魔幣與業[cus color=end]。
lunetta smile: 手放したくない子は、ロックしておけば安心ですよ。 | 不想放手的孩子，先鎖定起來就放心了。
leave
focus 0
note top: 悪魔は何体でも選べます。選び終えたら、このボタンを押してください。 | 可以選擇任意數量的惡魔。選好之後，請按這個按鈕。
unfocus

== 002
note top: 売却した悪魔は戻りません。よければ「売却する」を押してください。 | 出售的惡魔無法取回。確定的話請按「出售」。
tap 0
