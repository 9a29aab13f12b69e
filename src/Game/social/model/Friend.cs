namespace MonsterFive;

/// <summary>An entry of the friend list. Two entries are equal when they name the same player.</summary>
public class Friend : IEquatable<Friend>
{
    public enum ConfirmationStatus
    {
        Confirmed,
        /// <summary>The other player has asked.</summary>
        PendingIn,
        /// <summary>This player has asked.</summary>
        PendingOut,
    }

    public string PlayerId = "";
    public string DisplayName = "";
    public PlayerPresenceState PresenceState;

    /// <summary>Travels in the JSON friend list only.</summary>
    public ConfirmationStatus CurrentConfirmationStatus;

    public static Friend Deserialize(BinaryReader reader) => new()
    {
        PlayerId = reader.ReadString(),
        DisplayName = reader.ReadString(),
        PresenceState = (PlayerPresenceState)reader.ReadByte(),
    };

    public void Serialize(BinaryWriter writer)
    {
        writer.WriteText(PlayerId);
        writer.WriteText(DisplayName);
        writer.Write((byte)PresenceState);
    }

    public virtual bool Equals(Friend? other) => other != null && PlayerId == other.PlayerId;

    public override bool Equals(object? other) => Equals(other as Friend);

    public override int GetHashCode() => HashCode.Combine(PlayerId);
}
