# The prize for a first new rank.
graveward smile: 名が知られてきたようだな。<BR>その勾玉は、私からの祝いだ。 | 你的名號漸漸傳開了。<BR>那顆勾玉是我的賀禮。
