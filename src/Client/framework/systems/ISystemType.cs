namespace Orv;

/// <summary>Says which entity class a system serves, and when it runs.</summary>
public interface ISystemType
{
    Type Type();

    /// <summary>The system interface under which it is registered.</summary>
    Type SystemType();
}

/// <summary>A system that runs with nothing but its entity.</summary>
public interface IEntitySystem : ISystemType
{
    void Run(object o);
}
