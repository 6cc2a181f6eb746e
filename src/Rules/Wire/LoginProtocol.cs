/*
 * Requests and replies of the login service as plain data without logic. A command struct carries
 * its arguments and tells its CmdType through IRequestCmd; RequestJson has room for that number,
 * with the command beside it as payload. Replies derive from BaseResponse and so share its result.
 * Renaming a member here breaks the match with the service's JSON.
 */
namespace Tamberlow.Net;

/// <summary>What travels between the game and the login service. The members are named as in its JSON.</summary>
public static class LoginProtocol
{
    /// <summary>What game and game server speak with each other.</summary>
    public const int GameVersion = 1;

    public enum CmdType
    {
        Login = 1, ChannelInfo = 2, ChannelSelect = 3, CheckNickname = 4, CreateNickname = 5, CheckReviewVersion = 6,
    }

    /// <summary>
    /// Counting starts at 1, so a result that was never set is 0 and equals none of these, Success
    /// included.
    /// </summary>
    public enum Result
    {
        Success = 1, DuplNickname = 2, ChannelIDError = 3, ChannelFull = 4, NoCharacter = 5, InvalidGamebaseID = 6,
        InvalidAppVersion = 7, BlockedUser = 8, InvalidAuthType = 9, InvalidGamebaseToken = 10, GamebaseAuthFailed = 11,
        InvalidLoginToken = 12,
    }

    public interface IRequestCmd
    {
        CmdType cmdType { get; }
    }

    /// <summary>
    /// The payload is declared as object so that one envelope fits the different commands; a
    /// command struct put there is boxed.
    /// </summary>
    public readonly record struct RequestJson(int game, CmdType cmd, object payload);

    public readonly record struct LoginCmd(
        string gb_id, string osType, bool D, string devId, string zandorToken, int authType, string key) : IRequestCmd
    {
        /// <summary>
        /// Implemented explicitly, so cmdType is reached through IRequestCmd and is no public
        /// property among the arguments. The commands below do the same.
        /// </summary>
        CmdType IRequestCmd.cmdType => CmdType.Login;
    }

    public readonly record struct ChannelInfoCmd(int uid) : IRequestCmd
    {
        CmdType IRequestCmd.cmdType => CmdType.ChannelInfo;
    }

    public readonly record struct ChannelSelectCmd(int cidx, int uid) : IRequestCmd
    {
        CmdType IRequestCmd.cmdType => CmdType.ChannelSelect;
    }

    public readonly record struct CheckNicknameCmd(int cidx, int uid, string nick) : IRequestCmd
    {
        CmdType IRequestCmd.cmdType => CmdType.CheckNickname;
    }

    public readonly record struct CreateNicknameCmd(int cidx, int uid, int htype, string nick) : IRequestCmd
    {
        CmdType IRequestCmd.cmdType => CmdType.CreateNickname;
    }

    public readonly record struct CheckReviewVersionCmd(string AppVersion, string osType) : IRequestCmd
    {
        CmdType IRequestCmd.cmdType => CmdType.CheckReviewVersion;
    }

    /// <summary>
    /// Not abstract, so it can stand alone for a reply that is nothing but a result; CheckNickname
    /// has no reply record of its own.
    /// </summary>
    public record BaseResponse
    {
        public Result result { get; init; }
    }

    public sealed record LoginResponse : BaseResponse
    {
        public bool review { get; init; }
        public int uid { get; init; }
        public string zandorToken { get; init; } = "";
        public bool isAdmin { get; init; }
        public int lastChid { get; init; }
        public string token { get; init; } = "";
    }

    public sealed record ChannelInfoResponse : BaseResponse
    {
        /// <summary>
        /// Starts empty instead of null, so a reply that lacks the list can be walked like one
        /// without entries.
        /// </summary>
        public List<VoUdChannle> U { get; init; } = [];
        public List<VoGdChannelInfo> C { get; init; } = [];
    }

    public sealed record ChannelSelectResponse : BaseResponse
    {
        public string sk { get; init; } = "";
        public string fc { get; init; } = "";
    }

    public sealed record CreateNicknameResponse : BaseResponse
    {
        public int idx { get; init; }
        public int chidx { get; init; }
        public string sk { get; init; } = "";
        public string fc { get; init; } = "";
    }

    public sealed record CheckReviewVersionResponse : BaseResponse
    {
        public bool isReview { get; init; }
    }
}
