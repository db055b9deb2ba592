namespace Orv;

/// <summary>A system: code that runs for entities of one class on a certain occasion.</summary>
public interface ISystemType
{
    Type Type();

    /// <summary>Interface that determines when the system runs, such as <see cref="IUpdateSystem"/>.</summary>
    Type SystemType();
}

/// <summary>A system without parameters other than the entity.</summary>
public interface IEntitySystem : ISystemType
{
    void Run(object o);
}
