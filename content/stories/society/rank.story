# The prize for a first new rank.
graveward smile: 「[sys rank_name]」になられましたね。<BR>その勾玉は、私からのお祝いです。 | 恭喜你成為「[sys rank_name]」。<BR>那顆勾玉是我的賀禮。
velka smile: 灯りを見て、岬から来ました。<BR>これからは、あなたの道を照らします。 | 我看見光，便從海角來了。<BR>從今以後，由我照亮你的路。
joins 6 smile
