namespace XPlay;

/// <summary>Data file of a model: colliders and firing points.</summary>
public sealed class RoleData
{
    public int id;
    public string name = "";

    /// <summary>Engine trail effect. Empty for none.</summary>
    public string trailEffect = "";

    /// <summary>Colliders of the hull's parts.</summary>
    public List<CollisionData> shapes = [];

    public List<MouthInfo> mouths = [];

    /// <summary>Shield colliders: first the sphere, then the box.</summary>
    public List<CollisionData> shields = new(2);

    /// <summary>Initializes a new model with its two shield colliders.</summary>
    public void Init() => shields.AddRange([new CollisionData(), new CollisionData()]);
}
