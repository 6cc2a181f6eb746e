/*
 * Runs one battle tool per call, picked by the first argument, and returns its exit code. The game
 * data is loaded into Tables before the choice is made, so even an unknown command needs the
 * content folder. The numbers after the command are optional and read by place through Number. The
 * commands balance and even also write back into the data folder.
 */
using System.Globalization;
using Tamberlow.Battles;

// Battles for designers and bug reports; see "Usage" below.
const string Usage = """
    dotnet run --project tools/Battle -- story <army> [level [seed]]   a fair line-up meets a stage army, told turn by turn
    dotnet run --project tools/Battle -- rates [battles]               how often a fair line-up wins, by region
    dotnet run -c Release --project tools/Battle -- worth [battles]    what every hero, kind of soldier and team is worth in every region
    dotnet run -c Release --project tools/Battle -- choices [armies]   how much heroes, formation and places decide where a battle is open
    dotnet run -c Release --project tools/Battle -- balance [rounds]   moves heroes, skills and regions a little in the plans until they are
    dotnet run -c Release --project tools/Battle -- even [rounds]      makes the campaign's armies of one level equally hard, in the plans
    dotnet run -c Release --project tools/Battle -- random [battles]   anybody against anybody, looking for battles that do not end
    """;

// Taken from the working directory, so the tool has to be started in the folder that holds
// content.
var content = Path.Combine(Directory.GetCurrentDirectory(), "content");
Tables.Load(Book.Open(Path.Combine(content, "Data")));
int Number(int place, int otherwise) => args.Length > place ? int.Parse(args[place], CultureInfo.InvariantCulture) : otherwise;

switch (args)
{
    // An army that isn't found fails this guard, and the command ends at the usage text with exit
    // code 2.
    case ["story", ..] when Tables.GetBattleNpcReadonly(Number(1, 101)) is { } army:
        // One seed draws the line-up and runs the battle, so army, level and seed together repeat
        // a story on the same data.
        var seed = Number(3, 0);
        var player = FairPlayer.LineUp(Tables, Number(2, army.NPCLevel), new Random(seed));
        new Story(Tables, Words.Read(Path.Combine(content, "Texts")), Console.Out).Tell(player, new BattleNpcData(army.idx, null).GetArmyData()!, seed);
        return 0;

    case ["rates", ..]:
        WinRates.Print(Tables, Number(1, 200));
        return 0;

    case ["worth", ..]:
        var words = Words.Read(Path.Combine(content, "Texts"));
        new WorthReport(new(Tables, Number(1, 12_000)), Console.Out, hero => words[hero.Name]).Print();
        return 0;

    case ["choices", ..]:
        Choices.Print(Tables, Number(1, 40));
        return 0;

    case ["balance", ..]:
        new Balance(Tables, Path.Combine(content, "Data")).Play(Number(1, 5), Console.Out);
        return 0;

    case ["even", ..]:
        Evenness.Write(Tables, Path.Combine(content, "Data"), Number(1, 2), Console.Out);
        return 0;

    case ["random", ..]:
        // 1 when a batch runs out of time, otherwise the number of battles that came back still
        // running.
        return RandomBattles.Run(Tables, Number(1, 1_000_000));

    default:
        Console.Error.WriteLine(Usage);
        return 2;
}
