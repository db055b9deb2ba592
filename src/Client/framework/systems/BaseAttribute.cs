namespace Orv;

/// <summary>
/// Base class of attributes that register classes in the event system. Inherited by derived classes. Classes are sorted by
/// <see cref="Order"/> and then by name, so that moving files or renaming assemblies doesn't change the order in which they
/// run.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
[FleetEngine.Listed]
public abstract class BaseAttribute : Attribute
{
    /// <summary>
    /// Sort order among the systems of an entity or the handlers of an event; lower runs first. Defaults to 0.
    /// </summary>
    public int Order { get; init; }
}
