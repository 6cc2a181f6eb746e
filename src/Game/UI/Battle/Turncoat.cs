namespace Tamberlow.UI;

/// <summary>A lord who changes sides when he is beaten, if the player has a name and a bed for him.</summary>
public static class Turncoat
{
    static List<VoUdHero> Heroes => User.Hero.GetAllActiveHeros();

    /// <summary>The same hero is with the player already, awakened or not.</summary>
    public static bool Serves(VoGdBattleArmy army) => Heroes.Exists(hero => VoGdHero.WhoIs(hero.EHeroID) == VoGdHero.WhoIs(army.EHeroID));

    /// <summary>Why the lord would stay behind: how many heroes the player has, of those that it takes or of his places.</summary>
    public static (string Count, string Reason)? ObstacleFor(VoGdBattleArmy army)
    {
        var heroes = Heroes.Count;
        var places = User.Player.GetMaxRecruitHeroCount(1);
        return army.DropHeroRate == 0 || Serves(army) ? null
            : heroes < HeroRules.Company ? ($"{heroes}/{HeroRules.Company}", CommonUtil.ConvTagMsg(L10N.GetLang("UI_BATTLE_LORD_ALONE"), HeroRules.Company))
            : heroes >= places ? ($"{heroes}/{places}", L10N.GetLang("ERROR_170006"))
            : null;
    }

    /// <param name="text">the key of a sentence with a place for the lord's name</param>
    public static string Tell(VoGdBattleArmy army, string text) =>
        CommonUtil.ConvTagMsg(L10N.GetLang(text), L10N.GetLang(Tables.GetHeroData(army.EHeroID)?.Name));
}
