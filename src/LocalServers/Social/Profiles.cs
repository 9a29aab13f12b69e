/*
 * Checks and stores a player's display name and avatar. Both methods make all their checks before
 * they write, so a refusal leaves the player as it was, and after a write they report the matching
 * tutorial step.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>The name and the avatar that others see of a player.</summary>
internal static partial class Profiles
{
    /// <summary>
    /// Read at the first name that gets as far as the word check, then kept; case is ignored.
    /// </summary>
    private static readonly Lazy<HashSet<string>> ProfaneWords = new(() =>
        new(Json.Read<List<string>>(Files.ReadText("Assets/Data/profaneWords.json"))!, StringComparer.OrdinalIgnoreCase));

    public static DisplayNameErrorCodes ChangeName(PlayerRecord player, string name)
    {
        // Trimmed before the checks, so that they judge exactly what is stored.
        name = name.Trim();
        if (PlayerNames.Check(name) != PlayerNames.Fault.None)
            return DisplayNameErrorCodes.NameNotAvailable;
        // Whole words only, since harmless names contain rude ones.
        if (Words().Matches(name).Any(word => ProfaneWords.Value.Contains(word.Value)))
            return DisplayNameErrorCodes.ProfaneDisplayName;
        // A player's own name is no clash, so choosing it again succeeds.
        if (Accounts.FindByName(player.Transaction, name) is { } owner && owner.Id != player.Id)
            return DisplayNameErrorCodes.NameNotAvailable;
        player.Name = name;
        TutorialProgress.TryComplete(player, new TutorialStep.ChooseName());
        return DisplayNameErrorCodes.Ok;
    }

    public static bool ChangeAvatar(PlayerRecord player, string avatarId)
    {
        // NumberStyles.None refuses signs and spaces, so the number cannot be negative and needs
        // only the upper limit. With 5 trainers, 0 to 4 pass.
        var isNumber = int.TryParse(avatarId, NumberStyles.None, CultureInfo.InvariantCulture, out var avatar);
        if (!isNumber || avatar >= GameDataManager.Instance.GetTrainersCount())
            return false;
        // Writes the parsed number, not the text received: "007" is stored as "7".
        player.SetText(GameConfig.TRAINER_SKIN_ID_KEY, avatar.ToString(CultureInfo.InvariantCulture), readOnly: false);
        TutorialProgress.TryComplete(player, new TutorialStep.ChooseAvatar());
        return true;
    }

    /// <summary>Runs of letters; a capital after a small letter begins a new one.</summary>
    [GeneratedRegex(@"\p{Lu}+\p{Ll}*|\p{Ll}+")]
    private static partial Regex Words();
}
