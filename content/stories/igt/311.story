# The daily shop: its renewal, then its levels.
== 001
note: [cus color=gold]日替わり市[cus color=end]の品は、毎日入れ替わります。<BR>どれも1回だけ、魔貨で買えます。 | [cus color=gold]每日市集[cus color=end]的商品每天都會更換。<BR>每件都只能用魔幣購買1次。
focus 0
note: CPを使えば、すぐに入れ替えることもできます。 | 使用CP也可以立刻更換商品。
focus 1
note: 施設のレベルを上げると、並ぶ品が増えます。 | 提升設施等級後，商品數量會增加。
