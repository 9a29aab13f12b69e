namespace MonsterFive;

internal static class LevelLock
{
    /// <summary>Answers a tap on a skill or style that the monster's level does not allow yet.</summary>
    public static void Explain(int neededLevel)
    {
        AudioManager.Instance.PlayOneShot("SkillUnavailable");
        UISystem.ShowToast(string.Format(LocalizationManager.GetLocalizedValue("LevelLock_unlocksAt"), neededLevel));
    }
}
