using System.Globalization;

namespace Tamberlow.UI;

// Showing one's equipment to others in the chat, and reading what others show.
public partial class ItemInfoSection
{
    const int ToAll = 1, ToCountry = 2, ToGuild = 3, BoastTexts = 15, FirstAbility = 4, FirstGem = 10;

    /// <summary>The button and what it opens: to whom the thing is shown. Not every section has them.</summary>
    public SceneObject? goBoast, goBoastExpand;
    public UILabelButton? btnBoastAll, goBoastFaction, goBoastKorvant;

    bool isBoastAvailable;

    /// <summary>The pieces of its set that the owner of a boast wears.</summary>
    int? _boastedSet;

    /// <summary>Whether the thing can be shown to others here.</summary>
    public void SetBoastAbility(bool allowed)
    {
        isBoastAvailable = allowed;
        goBoastExpand?.SetActive(false);
        ShowBoast();
    }

    /// <summary>Only what can be worn is worth showing.</summary>
    void ShowBoast()
    {
        var isShown = isBoastAvailable && currentGdItem is VoGdPartsItem { IsComposition: not 1 };
        goBoast?.SetActive(isShown);
        if (!isShown)
            goBoastExpand?.SetActive(false);
    }

    public void OnClickEvent(SceneObject go)
    {
        if (go == goBoast && isBoastAvailable)
        {
            goBoastFaction?.isEnabled = User.Player.GetECountryTypeID() != 0;
            goBoastKorvant?.isEnabled = User.Player.GetOwnerGuildID() != -1;
            if (currentUdItem is null)
                Notice.Show("BoastItemMsg1");
            else
                goBoastExpand?.SetActive(!goBoastExpand.ActiveSelf);
            return;
        }
        var audience = go == btnBoastAll?.Object ? ToAll : go == goBoastFaction?.Object ? ToCountry : go == goBoastKorvant?.Object ? ToGuild : 0;
        if (audience == 0 || currentUdItem is null)
            return;
        var set = (currentGdItem as VoGdPartsItem)?.ESetItemID ?? 0;
        User.SendBoastMyItem(currentUdItem, audience, set > 0 ? CountWorn(set) : 0);
        goBoastExpand?.SetActive(false);
    }

    /// <summary>Shows somebody else's thing as he has it.</summary>
    public void SelectBoast(VoUdItem item, int setCount)
    {
        _boastedSet = setCount;
        SelectItem(item);
    }

    /// <summary>Turns what somebody has shown in the chat into an item; none when it makes no sense.</summary>
    public static VoUdItem? GetItemInfoForBoastItem(string[] texts, VoGdPartsItem? part, out int setCount)
    {
        setCount = 0;
        if (part is null || texts.Length < BoastTexts
            || !Array.TrueForAll(texts[..BoastTexts], text => double.TryParse(text, CultureInfo.InvariantCulture, out _)))
            return null;
        var numbers = Array.ConvertAll(texts[..BoastTexts], text => double.Parse(text, CultureInfo.InvariantCulture));
        var item = new VoUdItem
        {
            EItemTypeID = (int)AllResourceType.PartsItem,
            EItemID = (int)numbers[0],
            Level = (int)numbers[1],
            MainStat = (int)numbers[2],
            SubStat = (int)numbers[3],
        };
        for (var ability = 1; ability <= VoUdItem.Abilities; ability++)
            if ((int)numbers[FirstAbility + 2 * (ability - 1)] is var id and not -1)
                item.SetAddAbility(ability, id, numbers[FirstAbility + 2 * ability - 1] / (IsShare(id) ? 100 : 1));
        if (part.ESetItemID > 0)
            setCount = (int)numbers[^1];
        if (Config.Update_Jewelry)
            item.EJewelryID = Array.ConvertAll(numbers[FirstGem..(FirstGem + VoUdItem.Sockets)], gem => (int)gem);
        return item;
    }

    /// <summary>Shares travel as percentages.</summary>
    static bool IsShare(int ability) => StatTemplateConfig.Instance.GetAddedAbility(ability) is { usePercentage: true };

    protected override void OnCreated() => Object.OnAnyClick(OnClickEvent);
}
