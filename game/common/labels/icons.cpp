/*
 * Builds the file name of a picture from its kind and, where the kind asks for one, a name. The
 * kind is an index into a table of patterns: the name goes in place of the star, and ".png" is
 * added at the end. The table has to keep the order of Icon in icons.h, since nothing but the
 * position ties a pattern to its kind. No file is opened, so a result doesn't prove that the
 * picture exists.
 */
#include "game/common/labels/icons.h"

namespace Ashgrove::Common::Static {

namespace {

// In the order of the kinds; the name takes the place of the star.
constexpr std::string_view files[] = {"",
                                      "hom_bnr_*",
                                      "chr_ic_bu_*",
                                      "chr_ic_a_*",
                                      "dvl_ic_s_*",
                                      "dvl_ic_m_*",
                                      "dvl_ic_l_*",
                                      "item_ic_dvl_piece",
                                      "item_ic_dvl_soul",
                                      "dng_sym_*",
                                      "dng_lg_*",
                                      "gch_sum_bnr_*",
                                      "gch_sum_ttl_*",
                                      "gch_gen_bnr_*",
                                      "gch_exc_bnr_*",
                                      "gch_exc_ttl_*",
                                      "item_ic_*",
                                      "mgtm_ic_*",
                                      "mgtm_ic_*_empty",
                                      "mgtm_ic_srs_*",
                                      "skl_ic_*",
                                      "smn_ic_bu_*",
                                      "smn_ic_*",
                                      "smn_ic_t_*",
                                      "fac_dlg_*",
                                      "sp_dng_ctg_*",
                                      "sp_dng_ctg_bg_*",
                                      "sp_dng_*",
                                      "drm_illust_*",
                                      "drama_pict_*",
                                      "society_*",
                                      "society_*",
                                      "icon_park_list_*",
                                      "icon_park_*",
                                      "pck_bnr_*",
                                      "pck_grw_*",
                                      "pck_gch_*",
                                      "pck_ic_*",
                                      "shp_bnr_*",
                                      "pvp_ic_tier_rank_*",
                                      "pvp_ic_tier_rank_*_star",
                                      "hom_ic_*",
                                      "faq_ss_*",
                                      "lgb_bnr_*",
                                      "pvp_ic_rival_*",
                                      "pvp_ic_t_rival_*",
                                      "challenge_*"};
// Catches a kind added without its pattern, or the reverse, as long as ChallengeTaskClear stays
// the last kind. Two patterns in the wrong order would still compile.
static_assert(std::size(files) == size_t(Icon::ChallengeTaskClear) + 1);

}  // namespace

std::string GetImageFilePath(Icon kind, std::string_view name) {
    // None and numbers outside the enum give an empty string, without even ".png". This also keeps
    // the index below within the table.
    if (kind <= Icon::None || kind > Icon::ChallengeTaskClear) return {};
    std::string file(files[size_t(kind)]);
    // Pieces and souls of devils have no star, so a name given for them is ignored. MagatamaEmpty
    // with "head" becomes "mgtm_ic_head_empty.png"; an empty name just drops the star, as in
    // "item_ic_.png".
    if (const size_t star = file.find('*'); star != file.npos) file.replace(star, 1, name);
    return file + ".png";
}

}  // namespace Ashgrove::Common::Static
