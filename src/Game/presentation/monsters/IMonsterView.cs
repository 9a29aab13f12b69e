namespace MonsterFive;

/// <summary>The picture of a fighting monster.</summary>
public interface IMonsterView;
