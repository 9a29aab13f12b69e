using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Names a template that carries a <see cref="BaseFX"/>.</summary>
public class BaseFXReference(string? address) : ComponentReference<BaseFX>(address);

/// <summary>Names a template of a custom effect.</summary>
public class NamedBaseFXReference(string? address) : ComponentReference<NamedBaseFX>(address);

/// <summary>Names a sound.</summary>
public class AudioClipReference(string? address) : AssetReference(address);
