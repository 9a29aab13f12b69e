using System.Buffers;
using Newtonsoft.Json;

namespace MonsterFive.Engine;

/// <summary>A buffer pool for JSON readers, so that thousands of short texts do not cost a fresh one each.</summary>
internal sealed class JsonBuffers : IArrayPool<char>
{
    public static readonly JsonBuffers Shared = new();

    public char[] Rent(int minimumLength) => ArrayPool<char>.Shared.Rent(minimumLength);

    public void Return(char[]? array)
    {
        if (array != null)
            ArrayPool<char>.Shared.Return(array);
    }
}
