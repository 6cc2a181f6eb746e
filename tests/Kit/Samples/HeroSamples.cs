namespace Tamberlow.Kit;

/// <summary>Heroes of the sample player, what they wear, and steps that show them and their things.</summary>
public sealed class HeroSamples : Component
{
    static readonly (int Kind, int Level, float Share)[] Heroes =
        [(397, 24, 0.62f), (32, 23, 0.35f), (398, 22, 0.8f), (12, 22, 0.12f), (5, 19, 0.47f), (400, 17, 0.9f), (30, 11, 0.25f)];

    int _carried;

    public static void Prepare()
    {
        foreach (var (place, (kind, level, share)) in Heroes.Index())
        {
            var row = Tables.GetHeroData(kind)!;
            var before = level == 1 ? 0 : Tables.GetTotalExp(level - 1);
            User.Hero.SetHero(new()
            {
                OwnerHeroID = place + 1, EHeroID = kind, Level = level, Exp = before + (int)(share * (Tables.GetTotalExp(level) - before)), IsRecruit = 1,
                ESoldierID = row.ESoldierID, ESoldierTitleID = level, SoldierCount = row.SoldierCount + row.SoldierAddCount * (level - 1),
                LeaderShip = 21, Brave = 34, Intellect = 12, StatPotential = 18, MaxPotential = 20,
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
            MainStat = row.MainInitialStat + level * row.MainDefaultStat, SubStat = row.SubInitialStat + level * row.SubDefaultStat,
            EJewelryID = [4003, 0, -1, -1],
        });
    }

    /// <summary>Greets a hero who was hired.</summary>
    public void Welcome(int kind) => Object.GetBelow<HeroGreeting>()!.Show(new() { EHeroID = kind }, "UI_HERO_HIRED");

    /// <summary>Heroes who stand on the quay and can be hired.</summary>
    public void Quay(int hours)
    {
        User.Hero.ResetScoutedHero();
        User.Hero.WaittingHeroCnt = 60;
        foreach (var kind in new[] { 49, 33, 31, 14, 41 })
        {
            var row = Tables.GetHeroData(kind)!;
            User.Hero.AddScoutedHero(new()
            {
                OwnerHeroID = -kind, EHeroID = kind, Level = 1, IsNewUnit = kind is 49 or 14, ESoldierID = row.ESoldierID, ESoldierTitleID = 1,
                SoldierCount = row.SoldierCount,
            });
        }
        NetworkEventDispatcher.GetInstance().ScHeroScoutListAction(hours * 3600L - 18);
    }

    /// <summary>So many heroes find room, and two more for the player's title.</summary>
    public static void Hall(int places) => User.Player._player.MaxRecruitHeroCount = places;

    /// <summary>Sends the first heroes of the column to the training ground, which has one place more.</summary>
    public static void Train(int count)
    {
        User.Player.UpdateMaxHeroTrainingCount(count + 1);
        foreach (var hero in User.Hero.GetAllActiveHeros().Take(count))
        {
            hero.ETrainingTypeID = 3;
            hero.ETrainingTimeID = 3;
            hero.RemainTime = 5 * 3600 + 2_530;
        }
    }

    /// <summary>Four heroes stand in the first of two line-ups.</summary>
    public static void LineUp()
    {
        foreach (var formation in new[] { 1, 2, 7 })
        {
            User.BattleFormation.AddBattleFormation(new() { OwnerBattleFormationID = formation, EBattleFormationID = formation, Level = 4 * formation });
            User.Research.SetResearchLevel(Tables.GetBattleFormationData(formation)!.EResearchID, 2 + formation);
        }
        User.BattleFormation.AddBattlePreset(new()
        {
            OwnerBattlePresetID = 1, presetID = 1, IsSelected = 1, OwnerBattleFormationID = 2, BattleFormationID = 2, ListHero = [1, 0, 3, 0, 2, 0, 0, 4, 0],
        });
        User.BattleFormation.AddBattlePreset(
            new() { OwnerBattlePresetID = 2, presetID = 2, OwnerBattleFormationID = 1, BattleFormationID = 1, ListHero = [0, 5, 0, 0, 2, 0, 0, 6, 0] });
    }

    /// <summary>Selects a row of the column.</summary>
    public void Select(int place) =>
        HeroSelectPanel.Instance!.UpdateHeroInfo(HeroSelectPanel.Instance._heroListTab.GetButtons()[place] as BaseHeroButton, onlySelect: true);

    /// <summary>Tells all about the selected hero.</summary>
    public static void Tell() => HeroSelectPanel.Instance!.OpenInfoPanel();

    /// <summary>Tells about a hero in the middle of a battle.</summary>
    public static void Fight(int kind) => HeroInfoPopup.Open(BattleSide.Of(Tables, new()
    {
        HeroDataList = [new(kind)
        {
            FormationIndex = 1, HeroLevel = 22, SolderCount = 414, MaxSolderCount = 459, SoldierTitleID = 22, SumLeaderShip = 61, SumBrave = 122,
            SumIntellect = 70,
        }],
    }, false).Units[0]);

    /// <summary>Tells about the skill of the selected hero, or about his soldiers.</summary>
    public static void Explain(bool startsWithSkill) => HeroSoldierPopup.Open(HeroSelectPanel.SelectedButton!.UserHeroData!, startsWithSkill);

    /// <summary>The first hero of the column has seen much.</summary>
    public static void Veteran() => User.Hero.GetAllActiveHeros()[0].Level = 54;

    /// <summary>Clicks an object of a popup that has been opened on the way.</summary>
    public static void Press(string name) => PointerListener.Of(ShownPopups.Popups.Last().Object.FindBelow(name)!).Click();

    public static void Gifts(int count)
    {
        User.Player.UpdateAwakeningCount_A(count);
        User.Player.UpdateAwakeningCount_B(2 * count);
        User.Player.UpdateAwakeningCount_C(3 * count);
    }

    /// <summary>The selected hero takes on the last form that he can have.</summary>
    public static void Awaken()
    {
        var hero = HeroSelectPanel.SelectedButton!.UserHeroData!;
        while (Tables.GetHeroData(hero.EHeroID)!.AwakeningEHeroID is > 0 and var form)
        {
            hero.EHeroID = form;
            NetworkEventDispatcher.GetInstance().ScAwakenHeroAction(hero);
        }
    }

    /// <summary>Talents that the selected hero has tried and that wait for the player's choice.</summary>
    public static void Roll()
    {
        var hero = HeroSelectPanel.SelectedButton!.UserHeroData!;
        (hero.NewLeaderShip, hero.NewBrave, hero.NewIntellect, hero.WaittingResetStat) = (hero.LeaderShip + 4, hero.Brave - 2, hero.Intellect + 1, true);
        NetworkEventDispatcher.GetInstance().ScChangeStatAction();
    }

    /// <summary>Drags a hero from the column onto the field and holds him there, as soon as the column stands.</summary>
    public void Carry(int place)
    {
        _carried = place;
        CallLater(nameof(CarryNow), 0.3f);
    }

    public void CarryNow()
    {
        var start = Camera.Main!.ToScreen(HeroSelectPanel.Instance!.Rows.ElementAt(_carried).Object.WorldPosition);
        Input.Press(start);
        Input.Move(start with { X = Screen.Width * 0.55f });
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
