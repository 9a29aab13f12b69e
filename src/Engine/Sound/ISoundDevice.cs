namespace MonsterFive.Engine;

/// <summary>What the mixed sound is played on.</summary>
internal interface ISoundDevice : IDisposable
{
    /// <summary>How many sample frames it takes at once.</summary>
    int Portion { get; }

    /// <summary>Takes interleaved stereo samples, and waits until it needs the next ones. False if the device is gone.</summary>
    bool TryPlay(float[] samples);
}
