using System.Collections.Concurrent;

namespace MonsterFive;

/// <summary>Collects log lines from all threads and hands them over on the main one.</summary>
public partial class SocialClient
{
    public enum LOGLEVEL
    {
        LOG,
        WARNING,
        ERROR,
    }

    /// <summary>One queue for each level.</summary>
    private readonly ConcurrentQueue<string>[] _logs = [new(), new(), new()];

    public Action<LOGLEVEL, string>? LogHandler { get; set; }

    private void Output(string text, LOGLEVEL level = LOGLEVEL.LOG) => _logs[(int)level].Enqueue(text);

    private void FlushLogs()
    {
        for (var level = 0; level < _logs.Length; level++)
        {
            while (_logs[level].TryDequeue(out var text))
                LogHandler?.Invoke((LOGLEVEL)level, text);
        }
    }
}
