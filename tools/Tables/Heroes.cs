namespace Tamberlow.Sheets;

/// <summary>A hero as written down: the rest follows from grade and kind.</summary>
public sealed class HeroPlan
{
    public int idx, ESoldierID, Grade, HeroType, LeaderShip, Brave, Intellect;

    /// <summary>The stage city that the hero holds; none for those with whom players start.</summary>
    public int city;

    /// <summary>As the portrait shows.</summary>
    public int IsWoman;
}

/// <summary>Heroes with their awakened forms, how they grow, and what their schools teach.</summary>
public static class Heroes
{
    /// <summary>Attack and defence that a hero adds to that of the soldiers.</summary>
    public const int Attack = 28, Defence = 10;

    /// <summary>Forms are 1,000 ids apart, so that they share a name and a face.</summary>
    const int Form = 1000, Forms = 2;

    /// <summary>Heroes without a name or face who lead the plain troops of computer armies: one for each kind of soldier.</summary>
    public static int Captain(int soldier) => 800 + soldier;

    /// <summary>How much stronger a hero is after each awakening.</summary>
    const double Awakening = 0.2;

    /// <summary>
    /// What a first and a second awakening ask for, as a multiple of five insignia for each grade and five more. The first comes within
    /// days; the second is for weeks of raids. Great heroes ask for more, but not for so much more that nobody would hire them.
    /// </summary>
    static readonly int[] Gifts = [1, 3, 0];

    static int Insignia(int grade, int form) => 5 * (grade + 1) * Gifts[form];

    sealed record Grade(int Soldiers, int SoldiersALevel, int Price, int Weight);

    static readonly Grade[] Grades =
    [
        new(100, 12, 1000, 100), new(104, 13, 4000, 60), new(110, 14, 9000, 30), new(118, 15, 20000, 10), new(126, 16, 50000, 3),
    ];

    /// <summary>Hours that one hero should train for the next level; it keeps up with its city if it trains a third of the time.</summary>
    const double TrainingShare = 0.33;

    /// <summary>A school teaches more than that, so that five heroes keep up in the places where two or three can train.</summary>
    const double Company = 1.6;

    /// <summary>Experience that an hour of training gives, by the level of the first school; the other two add less.</summary>
    static readonly Curve School = new((1, 600), (20, 3000), (40, 9000), (100, 60000));

    /// <summary>Heroes learn by the minute, so an hour gives a multiple of 60, and more of it at each level.</summary>
    static int[] Taught(double share)
    {
        const int Minutes = 60;
        int[] taught = [.. Enumerable.Range(0, Pace.MaxLevel + 1).Select(level => level == 0 ? 0 : (int)Math.Round(School[level] * share / Minutes) * Minutes)];
        for (var level = Pace.MaxLevel - 1; level > 0; level--)
            taught[level] = Math.Max(Minutes * level, Math.Min(taught[level], taught[level + 1] - Minutes));
        return taught;
    }

    public static int Soldiers(int grade, int level) => Grades[grade - 1].Soldiers + Grades[grade - 1].SoldiersALevel * (level - 1);

    /// <summary>The rank of soldiers whose leader has lived once.</summary>
    public static int Rank(int level) => Math.Min(level, Server.Hero.Ranks);

    /// <summary>The laboratory opens places in the line-up; ebattleformationpreset.csv says when.</summary>
    public static int InBattle(int level) => level < 6 ? 2 : level < 10 ? 3 : level < 15 ? 4 : 5;

    public static IEnumerable<(string, string)> Tables(TableSource written)
    {
        var plans = written.Rows<HeroPlan>("heroes.csv");
        var captains = written.Rows<SoldierPlan>("soldiers.csv").Select(Captain);
        yield return ("ehero.csv",
            Sheet.Of(Enumerable.Range(0, Forms + 1).SelectMany(form => plans.Select(plan => Hero(plan, form)))
                .Concat(written.Rows<HeroPlan>("lords.csv").Select(Lord)).Concat(captains)));

        int[] levels = [.. Enumerable.Range(0, Pace.MaxLevel + 1)];
        yield return ("eheroexp.csv", Sheet.Of(Experience()));
        yield return ("etrainingexp.csv", Sheet.Of(levels.Select(level => new VoGdTrainingExp
        {
            idx = level + 1, Level = level,
            DefaultExp = Trained(level, 1), AddExp = Lesson(level, 1),
            DefaultExp2 = Trained(level, 0.4), AddExp2 = Lesson(level, 0.4),
            DefaultExp3 = Trained(level, 0.4), AddExp3 = Lesson(level, 0.4),
        })));
        yield return ("etrainingneedresource.csv", Sheet.Of(levels.Skip(1).Select(level => new VoGdTrainingNeedResource
        {
            idx = level, Level = level,
            NeedExploit = Curve.Round(Pace.ExploitADay(level) * 0.01), NeedCoin = Curve.Round(Pace.CoinADay(level) * 0.01),
            DonationExploit = Curve.Round(Pace.ExploitADay(level) * 0.1),
        })));
        yield return ("esoldiertitle.csv",
            Sheet.Of(Enumerable.Range(1, 200).Select(title => new VoGdSoldierTitle { idx = title, Name = $"SOLDIERTITLE_{(title + 19) / 20:D2}" })));
        yield return ("eascensioncost.csv", Sheet.Of(Enumerable.Range(0, 15).Select(place => new VoGdSpendTableAscension
        {
            idx = place + 1, Grade = place % 3 + 1, Level = place / 3, ExpressPlan = place + 1, Insignia = 5 + 5 * place, Wine = 10 + 10 * place,
            Bread = 20 + 20 * place,
        })));
    }

    static int Taught(int level, double share) => (share < 1 ? Assistants : Masters)[level];

    /// <summary>What one lesson brings: an hour's teaching, and less in the first schools, where that would be three levels at once.</summary>
    static int Lesson(int level, double share) => (int)(Taught(level, share) * Math.Min(Brevity[level], 1));

    static readonly Curve Brevity = new((1, 0.12), (4, 0.4), (6, 0.5), (10, 1));

    /// <summary>The same in an hour's training, by the minute.</summary>
    static int Trained(int level, double share) => (int)(Taught(level, share) * Company / 60) * 60;

    static readonly int[] Masters = Taught(1), Assistants = Taught(0.4);

    static IEnumerable<VoGdHeroExp> Experience()
    {
        var total = 0.0;
        for (var level = 1; level <= Pace.MaxLevel; level++)
        {
            var hours = Pace.DaysAt(level) * 24 * TrainingShare;
            var exp = Curve.Round(hours * Taught(level, 1));
            total = Math.Min(total + exp, int.MaxValue);
            yield return new() { idx = level, Level = level, Exp = exp, TotlaExp = (int)total };
        }
    }

    static VoGdHero Hero(HeroPlan plan, int form)
    {
        var grade = Grades[plan.Grade - 1];
        var growth = 1 + Awakening * form;
        int Grown(int value) => (int)(value * growth);
        return new()
        {
            idx = plan.idx + Form * form, Name = $"HERO_{plan.idx:D4}_NAME", Desc = $"HERO_{plan.idx:D4}_DESC", ImageName = $"Hero_{plan.idx}",
            ESoldierID = plan.ESoldierID, ESkillID = plan.idx, ESoldierTitleID = 1, Grade = plan.Grade, HeroType = plan.HeroType, IsWoman = plan.IsWoman,
            LeaderShip = Grown(plan.LeaderShip), Brave = Grown(plan.Brave), Intellect = Grown(plan.Intellect),
            SoldierCount = Grown(grade.Soldiers), SoldierAddCount = Grown(grade.SoldiersALevel),
            NormalAttack = Grown(Attack), SkillAttack = Grown(Attack), MagicAttack = Grown(Attack),
            NormalDefence = Grown(Defence), SkillDefence = Grown(Defence), MagicDefence = Grown(Defence),
            RecruitItemType = 5, RecruitItemCount = grade.Price, Weight = form == 0 ? grade.Weight : 0,
            AwakeningLevel = form, AwakeningEHeroID = form < Forms ? plan.idx + Form * (form + 1) : 0,
            AAwakeningItem = Insignia(plan.Grade, form),
            BAwakeningItem = 2 * Insignia(plan.Grade, form),
            CAwakeningItem = 4 * Insignia(plan.Grade, form),
        };
    }

    /// <summary>Who holds a city for a season and joins nobody.</summary>
    static VoGdHero Lord(HeroPlan plan)
    {
        var lord = Hero(plan, 0);
        lord.Weight = 0;
        lord.AwakeningEHeroID = 0;
        lord.AAwakeningItem = 0;
        lord.BAwakeningItem = 0;
        lord.CAwakeningItem = 0;
        return lord;
    }

    static VoGdHero Captain(SoldierPlan soldier) => new()
    {
        idx = Captain(soldier.idx), ESoldierID = soldier.idx, ESoldierTitleID = 1, Grade = 1, HeroType = 1, LeaderShip = 50, Brave = 50, Intellect = 50,
        SoldierCount = Grades[0].Soldiers, SoldierAddCount = Grades[0].SoldiersALevel,
    };
}
