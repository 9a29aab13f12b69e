using System.Collections;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Stores the player's teams in the back end when they have changed.</summary>
public partial class MainMenuManager
{
    /// <summary>Seconds from a failed upload to the next try in the menu.</summary>
    private const float UploadRetryInterval = 30;

    private bool _teamDataDirty;
    private string? _prevPoolConfigHash;
    private string _savedTeams = "";

    /// <summary>The player whose teams were saved last.</summary>
    private UserData? _savedUser;

    private Task _teamUpload = Task.CompletedTask;

    /// <summary>From the start of an upload until the back end has all changes.</summary>
    private bool _hasUnsentTeams;
    private bool _isRetryingUploads;

    /// <summary>Marks the teams as dirty if they have changed.</summary>
    public void SaveUserTeams()
    {
        _savedUser = User;
        _savedTeams = User.WriteTeams();
        var hash = User.GetPoolConfigHash(_savedTeams);
        _teamDataDirty |= hash != _prevPoolConfigHash;
        _prevPoolConfigHash = hash;
    }

    /// <summary>Sends the teams if they are dirty. After a failure they are sent again with the next call or soon.</summary>
    /// <returns>Completes when the back end has answered.</returns>
    public async Task UploadUserTeams()
    {
        // The upload under way may hold all that has changed.
        while (!_teamUpload.IsCompleted)
            await _teamUpload;
        if (_teamDataDirty && User == _savedUser)
            await (_teamUpload = SendTeams());
    }

    private Task SendTeams()
    {
        _hasUnsentTeams = true;
        var user = User;
        var sentHash = _prevPoolConfigHash;
        var answered = new TaskCompletionSource();
        OnlineServiceHelper.Instance.ClientUpdateUserData(User.GetPoolConfigDictionary(_savedTeams), success =>
        {
            if (success)
            {
                Log.Info("Pool config uploaded successfully to backend");
                // A change made while this request was under way has yet to be sent.
                _teamDataDirty = sentHash != _prevPoolConfigHash;
                _hasUnsentTeams = _teamDataDirty;
            }
            else
            {
                Log.Error("Error uploading pool config");
                // After a restart the menu sends the teams again as it opens.
                if (!_isRetryingUploads && User == user)
                    StartRoutine(RetryUploads());
            }
            answered.TrySetResult();
        });
        return answered.Task;
    }

    /// <summary>Tells the player once, however often it fails.</summary>
    private IEnumerator RetryUploads()
    {
        UISystem.ShowToast(LocalizationManager.GetLocalizedValue("MainMenuManager_teamsUnsaved"));
        _isRetryingUploads = true;
        yield return Wait.ForSeconds(UploadRetryInterval);
        while (_hasUnsentTeams && IsInMenu(GameManager.Instance.ClientManager))
        {
            UploadUserTeams().Forget();
            yield return Wait.ForSeconds(UploadRetryInterval);
        }
        _isRetryingUploads = false;
    }

    /// <summary>Puts teams that could not be sent into the same player's record, which was read without them.</summary>
    private void KeepUnsentTeams(GetPlayerCombinedInfoResultData record)
    {
        _hasUnsentTeams &= _savedUser?.PlayerId == record.PlayerId;
        if (!_hasUnsentTeams)
            return;
        foreach (var (key, text) in _savedUser!.GetPoolConfigDictionary(_savedTeams))
            (record.UserData ??= [])[key] = new() { Value = text };
    }
}
