# Assists
== 001
note bottom: ほかの召喚士からの[cus color=gold]救援要請[cus color=end]だ！スキルで助けるか、声援を送ろう。 | 是其他召喚師的[cus color=gold]求援訊號[cus color=end]！用技能幫忙，或是送出聲援吧。
note bottom: スキルはいつも通りMPやHPを使うけど、報酬が多いよ。 | 技能會照常消耗MP或HP，不過獎勵比較多。

== 002
note top: 助けると[cus color=gold]名声[cus color=end]がもらえるよ。集めるとショップで使えるんだ。 | 幫助別人就能獲得[cus color=gold]名聲[cus color=end]，收集起來可以在商店使用。

== 003
note: 今度は誰かが助けに来てくれたよ！あとでお礼を言おうね。 | 這次換別人來幫你了！等一下記得道謝喔。
