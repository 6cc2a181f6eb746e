/*
 * Holds what a guild sees of an applicant, and can take over another record's values in place, so
 * that whoever already holds this object sees them.
 */
namespace Tamberlow.Data;

/// <summary>A request to join a guild.</summary>
public sealed class VoUdGuildRequest
{
    public double OwnerGuildRequestID, OwnerGuildID;
    public int Level;
    public string Name = "";
    public int ECityID, EObjectPositionID, EPlayerTitleID;
    public double RequestTime;
    public string Message = "";
    public bool IsChecked;

    /// <summary>The guild asked stays as it is.</summary>
    public void SetGuildRequest(VoUdGuildRequest other)
    {
        // The request's id is taken over as well, so no match is needed beforehand and this object
        // then stands for the other request.
        OwnerGuildRequestID = other.OwnerGuildRequestID;
        Level = other.Level;
        Name = other.Name;
        ECityID = other.ECityID;
        EObjectPositionID = other.EObjectPositionID;
        EPlayerTitleID = other.EPlayerTitleID;
        RequestTime = other.RequestTime;
        Message = other.Message;
        IsChecked = other.IsChecked;
    }
}
