namespace MonsterFive.Engine;

public enum AssetStatus
{
    Loading,
    Succeeded,
    Failed,
}
