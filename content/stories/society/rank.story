# The prize for a first new rank.
graveward smile: 名が知られてきたようですね。<BR>その勾玉は、私からのお祝いです。 | 你的名號漸漸傳開了。<BR>那顆勾玉是我的賀禮。
