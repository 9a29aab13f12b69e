using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Stores the player's teams in the back end when they have changed.</summary>
public partial class MainMenuManager
{
    private bool _teamDataDirty;
    private string? _prevPoolConfigHash;
    private string _savedTeams = "";
    private Task _teamUpload = Task.CompletedTask;

    /// <summary>Marks the teams as dirty if they have changed.</summary>
    public void SaveUserTeams()
    {
        _savedTeams = User.WriteTeams();
        var hash = User.GetPoolConfigHash(_savedTeams);
        _teamDataDirty |= hash != _prevPoolConfigHash;
        _prevPoolConfigHash = hash;
    }

    /// <summary>Sends the teams if they are dirty. After a failure the next call sends them again.</summary>
    /// <returns>Completes when the back end has answered.</returns>
    public async Task UploadUserTeams()
    {
        var user = User;
        // The upload under way may hold all that has changed.
        while (!_teamUpload.IsCompleted)
            await _teamUpload;
        if (_teamDataDirty && User == user)
            await (_teamUpload = SendTeams());
    }

    private Task SendTeams()
    {
        var sentHash = _prevPoolConfigHash;
        var answered = new TaskCompletionSource();
        OnlineServiceHelper.Instance.ClientUpdateUserData(User.GetPoolConfigDictionary(_savedTeams), success =>
        {
            if (success)
            {
                Log.Info("Pool config uploaded successfully to backend");
                // A change made while this request was under way has yet to be sent.
                _teamDataDirty = sentHash != _prevPoolConfigHash;
            }
            else
            {
                Log.Error("Error uploading pool config");
            }
            answered.TrySetResult();
        });
        return answered.Task;
    }
}
