namespace MonsterFive.Bake;

internal static class Output
{
    /// <summary>Does not touch a file that already has this content, so that its date tells when it last changed.</summary>
    public static void Write(string path, byte[] content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (File.Exists(path) && File.ReadAllBytes(path).AsSpan().SequenceEqual(content))
            return;
        File.WriteAllBytes(path, content);
        Console.WriteLine(path);
    }
}
