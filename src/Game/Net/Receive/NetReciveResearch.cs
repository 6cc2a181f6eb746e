/*
 * Keeps the research levels and the count of upgrades in step with the server. A full listing
 * replaces every level, while an upgrade reply changes one level and also adds the matching bonus
 * to the heroes already loaded. Events are raised after the state has been stored.
 */
namespace Tamberlow.Net;

public sealed class NetReciveResearch : NetReciveBase
{
    const int Technique = 1;

    /// <summary>
    /// The listing is nested under R1 in the reply, so it is unwrapped here; ScResearchInfo expects
    /// the inner object.
    /// </summary>
    protected internal override Replies Commands => new()
    {
        ["RESEARCH_INFO"] = data => ScResearchInfo(data.GetObject("R1"), true),
        ["RESEARCH_UPGRADE"] = ScResearchUpgrade,
    };

    /// <summary>The login brings the levels too, but tells nobody.</summary>
    public static void ScResearchInfo(NetObject data, bool receiveaction)
    {
        for (var research = 1; research <= DaoGdResearch.Kinds; research++)
            User.Research.SetResearchLevel(research, data.GetInt($"R{research}"));
        // The count sits right behind the levels: were Kinds 7, the levels would be R1 to R7 and
        // the count R8. A change to Kinds therefore moves this key too.
        User.Research.SetUpgradeCount(data.GetInt($"R{DaoGdResearch.Kinds + 1}"));
        Tables.isResearchLoadComp = true;
        if (receiveaction)
            Events.ScResearchInfoAction();
    }

    public void ScResearchUpgrade(NetObject data)
    {
        var raised = data.Read<ResearchRaised>();
        User.Research.SetResearchLevel(raised.Research, raised.Level);
        User.Research.SetUpgradeCount(raised.DoneToday);
        Player.UpdateExploit(raised.Exploit);
        NewReceiveWaittingTime.AddWaittingTime(raised.Rest);
        // Without a table row the level and totals stay stored, but no hero changes and no event
        // is raised.
        if (Tables.GetResearchData(raised.Research) is not { } row)
            return;
        ResearchLevelUpStatChange(row);
        Events.ScResearchUpgradeAction();
    }

    /// <summary>A technique makes every hero better by what one level gives.</summary>
    static void ResearchLevelUpStatChange(VoGdResearch row)
    {
        if (row.EResearchTypeID != Technique)
            return;
        // The bonus is added to the present values, not recalculated from the level, so this must
        // run once for each raise. A second run would count the level twice.
        foreach (var hero in User.Hero.GetAllHero())
        {
            switch (row.idx)
            {
                case 1:
                    hero.NormalAttack += row.NormalAttack;
                    break;
                case 3:
                    hero.SkillAttack += row.SkillAttack;
                    break;
                case 4:
                    hero.NormalDefence += row.NormalDefence;
                    break;
                case 5:
                    hero.SkillDefence += row.SkillDefence;
                    break;
                case 6:
                    hero.MagicAttack += row.MagicAttack;
                    break;
                case 7:
                    hero.MagicDefence += row.MagicDefence;
                    break;
            }
        }
    }
}
