# The order to harvest is carried out.
graveward: 街に実りが戻ってきましたね。<BR>その素材は、いつか調合で役に立ちます。 | 城裡又有收成了。<BR>那些素材日後在調合時派得上用場。
