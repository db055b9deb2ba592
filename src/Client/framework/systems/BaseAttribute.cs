namespace Orv;

/// <summary>
/// A mark by which the event system lists classes. Derived classes carry it too. Classes are listed by
/// <see cref="Order"/>, then by name, so that moving files or renaming assemblies changes no running order.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
[FleetEngine.Listed]
public abstract class BaseAttribute : Attribute
{
    /// <summary>
    /// Lower runs first among the systems of a class or the handlers of an event; 0 unless it matters.
    /// </summary>
    public int Order { get; init; }
}
