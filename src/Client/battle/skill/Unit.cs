namespace Orv;

/// <summary>Anything that exists in the battle world. Here is what the framework itself reads of it.</summary>
public class Unit : Entity
{
    /// <summary>The key of the unit's config row; the type says in which table.</summary>
    public int ConfigId { get; set; }

    public PB.EntityType EntityType { get; set; }

    protected override string Description => $"{Id}, type: {EntityType}, configId: {ConfigId}";
}
