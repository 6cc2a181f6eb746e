using System.Diagnostics;

namespace Tamberlow.Desktop.Tests;

/// <summary>Two players on one computer, each in a program of its own.</summary>
public sealed class NeighbourTests(TestServer test) : IClassFixture<TestServer>
{
    const double SecondsBetweenGreetings = 5;

    [Fact]
    public void Two_players_of_one_computer_meet_in_the_chat()
    {
        var folder = DataFolder.Path;
        var addresses = ServerAddresses.Current;
        DataFolder.Path = Directory.CreateTempSubdirectory("tamberlow-neighbours-").FullName;
        test.Announce();
        using var neighbour = Process.Start("dotnet", [typeof(NeighbourTests).Assembly.Location, DataFolder.Path, "Valens", "Marcia"]);
        try
        {
            Meet("Marcia", "Valens");
            Assert.True(neighbour.WaitForExit(TimeSpan.FromSeconds(30)));
            Assert.Equal(0, neighbour.ExitCode);
        }
        finally
        {
            neighbour.Kill();
            neighbour.WaitForExit();
            Preferences.Finish();
            Directory.Delete(DataFolder.Path, recursive: true);
            DataFolder.Path = folder;
            ServerAddresses.Current = addresses;
        }
    }

    /// <summary>The neighbour's program: a data folder, who plays, and whom to look for. With the folder alone it is a window that only signs in.</summary>
    static void Main(string[] args)
    {
        if (args.Length == 1)
        {
            HomeTests.OpenWindow(args[0]);
            return;
        }
        DataFolder.Path = args[0];
        LocalServer.PlayAs(args[1]);
        Meet(args[1], args[2]);
    }

    /// <summary>Goes into the city and greets until the other one has, and once more, so that both have heard it.</summary>
    static void Meet(string name, string other)
    {
        using var game = Beginning.Start(new GuestAccount());
        game.Await(() => game.IsShown("LoginPanel"));
        game.Tap("Guest");
        game.Await(() => game.IsShown("StartPanel") || game.IsShown("CityChoicePopup")); // the other one may have a city already
        if (game.IsShown("CityChoicePopup"))
            game.Tap("New");
        game.Await(() => game.IsShown("StartPanel"));
        game.Tap("Start");
        game.TakeOffice(name);
        var sinceGreeting = Stopwatch.StartNew();
        Greet(name);
        game.Await(() =>
        {
            if (sinceGreeting.Elapsed.TotalSeconds > SecondsBetweenGreetings)
            {
                Greet(name);
                sinceGreeting.Restart();
            }
            return HasHeard(other);
        }, realSeconds: 60);
        User.ChatMsgList.Clear();
        Greet(name);
        game.Await(() => HasHeard(name));
    }

    static void Greet(string name) =>
        Net.SMSendManager.GetInstance().SendChatting.CsSendMsg(
            new() { ChatMsg = ["Good evening"], ChatType = 1, SendNick = name, IsSystem = ChatKind.PlayerMessage });

    static bool HasHeard(string name) => User.ChatMsgList.Any(message => message.SendNick == name);
}
