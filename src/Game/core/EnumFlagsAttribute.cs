namespace MonsterFive;

/// <summary>Marks an enumeration field that holds several choices at once.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFlagsAttribute : Attribute;
