namespace Tamberlow.UI;

/// <summary>The window that tells all about a hero.</summary>
public sealed class HeroInfoPopup : BasePopup
{
    const string Template = "Prefabs/Popup/HeroInfoPopup.prefab";

    public HeroInfoSection heroInfoSection = null!;

    /// <summary>Shows a hero in the window that is open already, or in a new one.</summary>
    public static HeroInfoPopup Open(VoUdHero hero, HeroInfoPopup? open = null)
    {
        var popup = open ?? (HeroInfoPopup)CreatePopup(Template);
        popup.heroInfoSection.Initialize(hero);
        if (open is null)
            popup.OpenPopup();
        return popup;
    }

    /// <summary>Shows a troop of a running battle as it is at this moment.</summary>
    public static HeroInfoPopup Open(BattleUnit unit)
    {
        var popup = (HeroInfoPopup)CreatePopup(Template);
        popup.heroInfoSection.Initialize(unit);
        popup.OpenPopup();
        return popup;
    }
}
