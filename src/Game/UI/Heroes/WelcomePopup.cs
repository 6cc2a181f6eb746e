namespace Tamberlow.UI;

/// <summary>Welcomes a hero who was hired.</summary>
public sealed class WelcomePopup : BasePopup
{
    public HeroGreeting _greeting = null!;

    public static void Open(VoUdHero hero)
    {
        var popup = (WelcomePopup)CreatePopup("Popup/WelcomePopup");
        popup._greeting.Show(hero, "UI_HERO_HIRED");
        if (Tables.IsBattleShown()) // it has begun before the answer
            SetDelayedPopup(popup);
        else
            popup.OpenPopup();
    }
}
