using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Gives its label the text of a key, once.</summary>
public class LocalizedText : Component
{
    public string key;

    protected override void OnStart() => Object.Get<RichText>()!.Text = LocalizationManager.GetLocalizedValue(key);
}
