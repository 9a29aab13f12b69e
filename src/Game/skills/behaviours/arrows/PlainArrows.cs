namespace MonsterFive;

/// <summary>The server gives its debuff only after a well-timed second tap.</summary>
public sealed class ArrowWithDebuff : DoubleTapCast;

/// <summary>The server lets it interrupt only after a well-timed second tap.</summary>
public sealed class StoppingArrow : DoubleTapCast;
