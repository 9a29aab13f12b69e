namespace MonsterFive.Engine;

/// <summary>Nothing can be saved in a folder: its disk is full, say, or write-protected.</summary>
public sealed class DataFolderException(string folder, Exception cause)
    : IOException($"Nothing can be saved in {folder}: {cause.Message}", cause)
{
    public string Folder => folder;
}
