# From the map into the town.
note low: 協会は「施設」にあります。 | 協會就在「設施」裡。
tap 0
