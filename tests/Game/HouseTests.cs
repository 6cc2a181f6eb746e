using System.Reflection;
using System.Reflection.Emit;

namespace Tamberlow.Game.Tests;

/// <summary>Who may know whom. What is not listed here cannot creep in unseen; what is listed and no longer needed has to go.</summary>
public sealed class HouseTests
{
    /// <summary>Rooms of the game, and those of which they must know nothing. In Core this holds for the events.</summary>
    static readonly (string Room, string Strangers)[] Rules = [("Data", "UI Net"), ("Net", "UI"), ("Core", "UI")];

    /// <summary>What both sides agree on, such as messages, and how things look by name may be known everywhere.</summary>
    static bool IsOpen(Type type) => type.Assembly == typeof(Message).Assembly || Open.Contains(Outer(type).Name);

    static readonly HashSet<string> Open = ["ColorTemplateConfig", "ResourceTemplateConfig", "ResourceTemplate"];

    /// <summary>Where the rules of the game ask a store or a reply for something on the screen.</summary>
    static readonly string[] Exceptions =
    [
        "AreaEventDispatcher VAreaPopup", "BattleEventDispatcher NPCUnitNode", "BattleGroupEventDispatcher VBattleNpc",
        "DaoUdHarbor NetSendCity", "DaoUdHarbor SMSendManager", "DaoUdHarbor Speaking",
        "DaoUdPlayer TutorialChecker", "DaoUdPlayer VMFullsizePopup", "DaoUdPlayer VUIAreaNavBar",
        "NetReciveConfederaionBattle VMMainUI", "NetRecivePlayer AttendancePopup",
        "NetRecivePlayer PromotionMsgPopup", "NetRecivePlayer RoulettePopup", "NetRecivePlayer TutorialChecker", "NetRecivePlayer VMCity",
        "NetReciveQuest BattlePassPopup", "NetReciveQuest VMMainUI", "NetReciveResourceProduct VMCity", "NetSendShop Check",
        "SMReceiveManager Check", "ShownScreen BattleResultPanel", "UserDataManager NetSendChatting", "UserDataManager NetSendPlayer",
        "UserDataManager SMSendManager", "UserDataManager Speaking",
    ];

    static readonly Dictionary<short, OpCode> Codes = typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => code.Value);

    [Fact]
    public void Rooms_know_only_whom_they_may()
    {
        string[] known =
        [.. (
            from type in typeof(UserDataManager).Assembly.GetTypes()
            from rule in Rules
            where RoomOf(type) == rule.Room && (rule.Room != "Core" || Outer(type).Name.EndsWith("EventDispatcher", StringComparison.Ordinal))
            from other in KnownTo(type)
            where rule.Strangers.Split(' ').Contains(RoomOf(other)) && !IsOpen(other)
            select $"{Outer(type).Name} {Outer(other).Name}").Distinct()];
        Assert.Empty(known.Except(Exceptions));
        Assert.Empty(Exceptions.Except(known));
    }

    /// <summary>The server carries no window, widget or picture, and what both sides agree on knows neither.</summary>
    [Theory]
    [InlineData(typeof(GameDataManager), "Base")]
    [InlineData(typeof(Tamberlow.Server.GameServer), "Base Rules")]
    public void Rules_and_server_do_without_the_game(Type part, string known) =>
        Assert.Equal(known.Split(' ').Select(name => $"Tamberlow.{name}"), part.Assembly.GetReferencedAssemblies().Select(other => other.Name!)
            .Where(name => name.StartsWith("Tamberlow.", StringComparison.Ordinal)).Order());

    /// <summary>The last part of a namespace of this game, which is called as its folder.</summary>
    static string RoomOf(Type type) =>
        Outer(type).Namespace is { } space && space.StartsWith("Tamberlow.", StringComparison.Ordinal) ? space["Tamberlow.".Length..] : "";

    static Type Outer(Type type) => type.DeclaringType is { } outer ? Outer(outer) : type;

    static IEnumerable<Type> KnownTo(Type type)
    {
        const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;
        var known = new HashSet<Type>();
        Add(type.BaseType);
        foreach (var member in type.GetMembers(All))
        {
            if (member is FieldInfo field)
                Add(field.FieldType);
            if (member is not MethodBase method)
                continue;
            foreach (var parameter in method.GetParameters())
                Add(parameter.ParameterType);
            Add((method as MethodInfo)?.ReturnType);
            foreach (var used in MembersIn(method))
                Add(used as Type ?? used.DeclaringType);
        }
        return known;

        void Add(Type? part)
        {
            for (; part is not null && part.HasElementType; part = part.GetElementType())
                ;
            if (part is null || !known.Add(part))
                return;
            foreach (var argument in part.GetGenericArguments())
                Add(argument);
        }
    }

    /// <summary>Every member and type that a method's code names.</summary>
    static IEnumerable<MemberInfo> MembersIn(MethodBase method)
    {
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } code)
            yield break;
        var typeArguments = method.DeclaringType!.GetGenericArguments();
        var methodArguments = method.IsGenericMethod ? method.GetGenericArguments() : [];
        for (var i = 0; i < code.Length;)
        {
            var operation = Codes[code[i] == 0xFE ? (short)(0xFE00 | code[++i]) : code[i]];
            i++;
            if (operation.OperandType is OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType)
                yield return method.Module.ResolveMember(BitConverter.ToInt32(code, i), typeArguments, methodArguments)!;
            i += operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, i),
                _ => 4,
            };
        }
    }
}
