namespace Tamberlow.Server;

/// <summary>What those whom the computer plays fight with where they meet players: beside them, or on the summer isles against them.</summary>
static class Outfitter
{
    /// <summary>
    /// The share of a player's soldiers that his enemies lead on the isles, and by how much it falls with each defeat that he has
    /// not made good: of ten battles a usual player wins six, and nobody loses all.
    /// </summary>
    const double Manned = 0.92, Mercy = 0.05;

    /// <summary>Comrades get weapons, armour and men as good as those of the players who take them along.</summary>
    public static void Equip(IEnumerable<BattleUserData> comrades, List<BattleHeroData> players)
    {
        if (players.Count == 0)
            return;
        foreach (var comrade in comrades)
        {
            foreach (var (i, hero) in comrade.HeroDataList.Index())
                Improve(hero, players[i % players.Count]);
            comrade.Init();
        }
    }

    static void Improve(BattleHeroData hero, BattleHeroData model)
    {
        hero.SumNormalAttack = Math.Max(hero.SumNormalAttack, model.SumNormalAttack);
        hero.SumNormalDefence = Math.Max(hero.SumNormalDefence, model.SumNormalDefence);
        hero.SumSkillAttack = Math.Max(hero.SumSkillAttack, model.SumSkillAttack);
        hero.SumSkillDefence = Math.Max(hero.SumSkillDefence, model.SumSkillDefence);
        hero.SumMagicAttack = Math.Max(hero.SumMagicAttack, model.SumMagicAttack);
        hero.SumMagicDefence = Math.Max(hero.SumMagicDefence, model.SumMagicDefence);
        hero.SoldierTitleID = Math.Max(hero.SoldierTitleID, model.SoldierTitleID);
        hero.SolderCount = hero.MaxSolderCount = Math.Max(hero.MaxSolderCount, model.MaxSolderCount);
    }

    /// <summary>
    /// Enemies come to the isles as well armed, taught and manned as the player whom they meet there. So everybody has worthy ones
    /// for an hour, and it counts who leads whom, where they stand and what was drilled this evening.
    /// </summary>
    public static void Match(BattleUserData army, BattleUserData player, int defeats)
    {
        army.HeroDataList = [.. army.HeroDataList.Zip(player.HeroDataList, (hero, model) => Imitate(hero, model, Manned - Mercy * defeats))];
        army.TakeResearch(player);
        army.Init();
    }

    /// <summary>The same hero with the same kind of soldiers, and everything else like another's, but for some of his men.</summary>
    static BattleHeroData Imitate(BattleHeroData hero, BattleHeroData model, double share)
    {
        var armed = model.Clon();
        armed.HeroId = hero.HeroId;
        armed.FormationIndex = hero.FormationIndex;
        armed.SkillData = hero.SkillData;
        armed.SoldierID = hero.SoldierID;
        armed.BaseLeaderShip = hero.BaseLeaderShip;
        armed.BaseBrave = hero.BaseBrave;
        armed.BaseIntellect = hero.BaseIntellect;
        armed.SolderCount = (int)(armed.MaxSolderCount * share);
        return armed;
    }
}
