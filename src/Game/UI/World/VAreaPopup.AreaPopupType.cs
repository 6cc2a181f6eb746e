/*
 * Tells apart the player's own city, enemy cities and allied ones.
 */
namespace Tamberlow.UI;

public partial class VAreaPopup
{
    public enum AreaPopupType
    {
        OWNER_CITY, ENEMY_CITY_TYPE_1, ENEMY_CITY_TYPE_2, ENEMY_CITY_TYPE_3, ALLY_CITY_TYPE_SAMECITY, ALLY_CITY_TYPE_OTHERCITY,
    }
}
