using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>Logs an error for each missing text or asset of a page. The game itself ignores both.</summary>
internal sealed class MissingContentCheck : IDisposable
{
    public MissingContentCheck() => Assets.LoadMissed += ReportAsset;

    public void LookAtLabels()
    {
        foreach (var label in Scenes.FindAll<RichText>())
        {
            if (label.Text.Contains(LocalizationManager.MissingTextMark, StringComparison.Ordinal))
                Log.Error("[Gallery] missing text: {0}", label.Text);
        }
    }

    public void Dispose() => Assets.LoadMissed -= ReportAsset;

    private static void ReportAsset(string key) => Log.Error("[Gallery] missing asset: {0}", key);
}
