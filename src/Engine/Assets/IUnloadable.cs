namespace MonsterFive.Engine;

/// <summary>An asset that can give back its memory while others still refer to it; its next use fetches the contents again.</summary>
public interface IUnloadable
{
    void Unload();
}
