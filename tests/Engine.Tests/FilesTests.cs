namespace MonsterFive.Engine.Tests;

public sealed class FilesTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void WritesReplaceWholeFilesEvenWhileTheyAreRead()
    {
        var path = _folder.File("deep/text.txt");
        Files.WriteText(path, "first é");
        using (var open = Files.Open(path))
            Files.WriteText(path, "second");
        Assert.Equal("second"u8.ToArray(), File.ReadAllBytes(path));
        Assert.Single(Directory.GetFiles(Path.GetDirectoryName(path)!));
    }

    [Fact]
    public void FailedWriteLeavesTheOldFileAndNoOther()
    {
        var taken = _folder.File("taken");
        Files.WriteText(taken + "/inner", "kept");
        Assert.ThrowsAny<Exception>(() => Files.WriteText(taken, "new"));
        Assert.Equal("kept", Files.ReadText(taken + "\\inner"));
        Assert.Empty(Directory.GetFiles(_folder.Path));
    }

    [Fact]
    public void WhoeverMakesAFileAtTheSameMomentReadsTheSameText()
    {
        for (var round = 0; round < 20; round++)
        {
            var path = _folder.File($"{round}");
            var texts = new string[8];
            Parallel.For(0, texts.Length, i => texts[i] = Files.ReadOrCreate(path, $"text of {i}"));
            Assert.Equal(File.ReadAllText(path), Assert.Single(texts.Distinct()));
        }
    }

    [Fact]
    public void AFolderThatTakesNoFileIsNamed()
    {
        var made = _folder.File("made");
        Files.RequireRoom(made);
        Assert.Empty(Directory.GetFiles(made));
        var folder = Path.Combine(WriteFile("taken"), "folder");
        Assert.Equal(folder, Assert.Throws<DataFolderException>(() => Files.RequireRoom(folder)).Folder);
    }

    [Fact]
    public void AUsersFolderThatCannotBeMadeIsNotReplacedByAnother()
    {
        const string variable = "XDG_DATA_HOME";
        var before = Environment.GetEnvironmentVariable(variable);
        var taken = WriteFile("taken");
        Environment.SetEnvironmentVariable(variable, taken);
        try
        {
            Assert.Equal(Path.Combine(taken, "Game"), Files.FindDataFolder("Game"));
        }
        finally
        {
            Environment.SetEnvironmentVariable(variable, before);
        }
    }

    [Fact]
    public void RelativePathsStartAtTheProgramWhereverItWasStarted()
    {
        var before = Environment.CurrentDirectory;
        Environment.CurrentDirectory = _folder.Path;
        try
        {
            Assert.Equal(Path.Combine(Files.ProgramFolder, "Assets/Data/a.json"), Files.FullPath("Assets\\Data\\a.json"));
            Assert.NotEqual(_folder.Path, Files.ProgramFolder);
        }
        finally
        {
            Environment.CurrentDirectory = before;
        }
    }

    private string WriteFile(string name)
    {
        var path = _folder.File(name);
        File.WriteAllText(path, "");
        return path;
    }
}
