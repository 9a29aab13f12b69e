using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Scripts that change a monster or buy a skin. Only a recolouring changes local data here; for the others the calling screen does,
/// and pays from the <see cref="Purse"/>.
/// </summary>
public partial class MainMenuManager
{
    /// <summary>What levels a monster up, given its unique id.</summary>
    public static Action<string, Action<bool>?> LevelUpMonsterFunction { get; set; } = LevelUpMonsterOnline;

    /// <summary>Raised by the <see cref="Purse"/> whenever the player's money changes.</summary>
    public GameEvent OnVirtualCurrencyChangedEvent { get; } = new();

    /// <summary>Does nothing, not even call back, for a monster that is not in the pool.</summary>
    public void LearnSkill(string monsterUID, int skillId, Action<bool>? callback = null)
    {
        if (User.FindMonster(monsterUID) != null)
            RunMonsterScript("learnSkill", new { monsterItemId = monsterUID, skillId }, "LEARNED SKILL", "Error learning skill", callback);
    }

    /// <inheritdoc cref="LearnSkill"/>
    public void LevelUpMonster(string monsterUID, Action<bool>? callback = null)
    {
        if (User.FindMonster(monsterUID) != null)
            LevelUpMonsterFunction(monsterUID, callback);
    }

    public static void LevelUpMonsterOnline(string monsterUID, Action<bool>? callback) =>
        RunMonsterScript("LevelUpMonster", new { monsterItemId = monsterUID }, "Leveled up monster", "Error leveling up monster", callback);

    /// <inheritdoc cref="LearnSkill"/>
    public void EvolveMonster(string monsterUID, Action<bool>? callback = null)
    {
        if (User.FindMonster(monsterUID) != null)
            RunMonsterScript("EvolveMonster", new { monsterItemId = monsterUID }, "Evolved monster", "Error evolving monster", callback);
    }

    /// <summary>Rolls new colours for one of a skin's options. A failed call counts as a lost connection, and does not call back.</summary>
    /// <param name="chromaOption">From 1 to 3.</param>
    public void RecolorMonster(int chromaOption, MonsterData monsterData, FamilySkinDef skinDef, Action<bool>? callback = null)
    {
        var arguments = new { optionIndex = chromaOption, monsterItemId = monsterData.monsterUID, skinId = skinDef.Id };
        Purse.Buy(Currencies.RainbowStones, skinDef.ColorReRollPrice,
            order: answer => RunScript("ReRollSkinColor", arguments, (success, reply) =>
            {
                if (!success)
                {
                    GameEvents.AlertAndRestart(NetErrorCode.ONLINESERVICE_NET_ERROR);
                    Log.Error("Network error recoloring skin");
                    return;
                }
                var result = ReadReply<SimpleBackendResult>(reply);
                var option = result is { success: true }
                    ? DataUtils.ReadJson(result.message, "The new colouring", text => new GeneratedChromaOption(text))
                    : null;
                if (option == null)
                    Log.Error("CloudScript error recoloring skin: " + result?.message);
                else
                    monsterData.SetGeneratedChroma(skinDef.Id, chromaOption, option);
                answer(option != null);
            }),
            answered: isGranted => callback?.Invoke(isGranted));
    }

    public void PurchaseSkin(ItemDefinition itemDefinition, Action<BuyShopItemResponse>? callback = null) =>
        RunScript("PurchaseSkin", new { itemId = itemDefinition.ItemId }, (success, reply) =>
        {
            if (!success)
                Log.Error("Error purchasing item");
            var response = ReadReply<BuyShopItemResponse>(reply) is { success: true } granted ? granted : new();
            if (response.success)
                Log.Info("Item ({0}) purchased successfully", itemDefinition.DisplayName);
            callback?.Invoke(response);
        });

    private static void RunMonsterScript(string script, object arguments, string successText, string errorText, Action<bool>? callback) =>
        RunScript(script, arguments, (success, reply) =>
        {
            var result = ReadReply<SimpleBackendResult>(reply);
            var isAccepted = result is { success: true };
            if (isAccepted)
                Log.Info($"{successText} True {result!.message}");
            else
                Log.Error(success ? $"{errorText}: {result?.message}" : errorText);
            if (success && !isAccepted)
                AlertAndRestartInTutorial();
            callback?.Invoke(isAccepted);
        });

    /// <summary>Null for a script's reply that is missing or cannot be read, which counts as a refusal.</summary>
    internal static T? ReadReply<T>(object? reply) where T : class =>
        DataUtils.ReadJson(reply?.ToString(), typeof(T).Name, Json.Read<T>);
}
