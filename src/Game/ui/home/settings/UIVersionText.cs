using System.Text;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows the game's version and, once it is known, the player's id for support requests.</summary>
public sealed class UIVersionText : UIComponent
{
    private string _playerId = "";

    protected override void OnStart() => Object.Get<RichText>()!.Text = $"Ver: {Application.Version}";

    protected override void OnStep()
    {
        if (_playerId != "" || GameManager.Instance.UserData?.PlayerId is not { Length: > 0 } id)
            return;
        _playerId = Convert.ToBase64String(Encoding.UTF8.GetBytes(id));
        Object.Get<RichText>()!.Text = $"Ver: {Application.Version} - UID: {_playerId}";
    }
}
