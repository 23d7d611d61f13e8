# The arena, up to the first fight
== 001
tansy smile: ここがアリーナ！<BR>召喚士どうしで腕を競う場所だよ。 | 這裡就是競技場！<BR>召喚師們一較高下的地方喔。
tansy: まずは肩ならし。<BR>[cus color=gold]ライバル[cus color=end]に挑んでみよう。 | 先來暖暖身，<BR>挑戰[cus color=gold]勁敵[cus color=end]看看吧。
tap 0

== 002
focus 0
note bottom: 対戦には[cus color=gold]PP[cus color=end]を使うよ。勝てば[cus color=gold]戦果[cus color=end]がもらえるんだ。 | 對戰會消耗[cus color=gold]PP[cus color=end]，獲勝就能得到[cus color=gold]戰果[cus color=end]。
tap 0

== 003
note bottom: 上が相手、下がきみのパーティ。[cus color=gold]スピード[cus color=end]の高いほうが先に動くよ。 | 上方是對手，下方是你的隊伍。[cus color=gold]速度[cus color=end]較高的一方先行動。
focus 0
note bottom: 今回はPPなしで戦えるよ。さあ、いってみよう！ | 這一場不消耗PP。來，出發吧！
tap 0
