using MonsterFive.Engine;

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

    public static Friend Deserialize(BinaryReader reader)
    {
        var friend = new Friend();
        friend.ExchangeFields(new SocialReader(reader));
        return friend;
    }

    public void Serialize(BinaryWriter writer) => ExchangeFields(new SocialWriter(writer));

    public void ExchangeFields(IArchive archive)
    {
        archive.Text(ref PlayerId);
        archive.Text(ref DisplayName);
        archive.Enum(ref PresenceState);
    }

    public virtual bool Equals(Friend? other) => other != null && PlayerId == other.PlayerId;

    public override bool Equals(object? other) => Equals(other as Friend);

    public override int GetHashCode() => HashCode.Combine(PlayerId);
}
