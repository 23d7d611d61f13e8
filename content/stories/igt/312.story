# The shop: its keeper, then its banners.
== 001
tollek smile: いらっしゃい！見ない顔だね。おれはトレック、この店の主だ。 | 歡迎光臨！是生面孔呢。我叫托雷克，是這家店的老闆。
tollek: 薬から育成の素材まで、旅に要るものはひと通りそろえてあるよ。 | 從藥品到培育素材，旅途需要的東西這裡都有。

== 002
focus 0
note: いま[cus color=gold]おすすめ[cus color=end]の品はここに並びます。<BR>タップすると中身を見られます。 | 目前[cus color=gold]推薦[cus color=end]的商品會顯示在這裡。<BR>點擊即可查看內容。
unfocus
note: 購入できる回数が決まっている品もあります。 | 部分商品有購買次數的限制。
