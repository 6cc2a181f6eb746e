using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.UI;

namespace Tamberlow.Kit;

/// <summary>Heroes of the sample player, what they wear, and steps that show them and their things.</summary>
public sealed class HeroSamples : Component
{
    static readonly (int Kind, int Level, float Share)[] Heroes = [(397, 24, 0.62f), (32, 23, 0.35f), (398, 22, 0.8f), (12, 22, 0.12f), (5, 19, 0.47f), (400, 17, 0.9f), (30, 11, 0.25f)];

    static UserDataManager User => UserDataManager.GetInstance();
    static GameDataManager Tables => GameDataManager.GetInstance();

    public static void Prepare()
    {
        foreach (var (place, (kind, level, share)) in Heroes.Index())
        {
            var (row, before) = (Tables.GetHeroData(kind)!, level == 1 ? 0 : Tables.GetTotalExp(level - 1));
            User.Hero.SetHero(new()
            {
                OwnerHeroID = place + 1, EHeroID = kind, Level = level, Exp = before + (int)(share * (Tables.GetTotalExp(level) - before)), IsRecruit = 1,
                ESoldierID = row.ESoldierID, ESoldierTitleID = level, SoldierCount = row.SoldierCount + row.SoldierAddCount * (level - 1),
                LeaderShip = 21, Brave = 34, Intellect = 12, StatPotential = 27, MaxPotential = 60,
            });
        }
        User.Player._player.MaxRecruitHeroCount = 8;
        Core.Config.Update_Jewelry = Core.Config.Update_SetItem = Core.Config.Update_Awaken = true;
        foreach (var (place, part) in new[] { 1015, 2015, 3014, 4013, 1012, 2012 }.Index())
            Wear(place + 1, part, place < 4 ? 2 : 0, 12 - 2 * place);
    }

    static void Wear(double id, int part, double hero, int level)
    {
        if (Tables.GetPartItemData(part) is not { } row)
            return;
        User.Item.AddItem(new()
        {
            OwnerItemID = id, EItemID = part, EItemTypeID = 2, OwnerHeroID = hero, Level = level, Count = 1,
            MainStat = row.MainInitialStat + level * row.MainDefaultStat, SubStat = row.SubInitialStat + level * row.SubDefaultStat, EJewelryID = [4003, 0, -1, -1],
        });
    }

    /// <summary>Shows one of the player's things.</summary>
    public void ShowItem(int id)
    {
        var section = Object.GetBelow<ItemInfoSection>()!;
        section.Initialize();
        section.SelectItem(User.Item.GetItem((double)id));
        section.SetBoastAbility(true);
    }

    /// <summary>Shows a thing that nobody has yet, by its row.</summary>
    public void ShowRow(int id)
    {
        var section = Object.GetBelow<ItemInfoSection>()!;
        section.Initialize();
        var item = (VoGdItemBase?)Tables.GetPartItemData(id) ?? Tables.GetTreasureBoxItemIData(id) ?? (VoGdItemBase?)Tables.GetNormalItemData(id);
        section.SelectItem(item, item!.EItemTypeID);
    }

    public void OpenBox(int id) => Object.GetBelow<BoxInfoPopup>()!.OpenPopup(id);
}
