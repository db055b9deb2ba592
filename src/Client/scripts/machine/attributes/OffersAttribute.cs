namespace FleetClient;

/// <summary>
/// Offers a class of another assembly, or of a folder below the scripts, as <see cref="ScriptedAttribute"/> does for
/// one's own.
/// </summary>
/// <param name="type">The class; what derives from it has its members as well.</param>
/// <param name="members">The only members that scripts see; none named means all.</param>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class OffersAttribute(Type type, params string[] members) : Attribute
{
    public Type Type { get; } = type;

    public IReadOnlyList<string> Members { get; } = members;
}
