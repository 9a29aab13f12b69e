namespace MonsterFive.Workshop;

/// <summary>Shows many pages of one kind: a static method without parameters that returns an <c>IEnumerable&lt;Entry&gt;</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class EntryTableAttribute : Attribute;
