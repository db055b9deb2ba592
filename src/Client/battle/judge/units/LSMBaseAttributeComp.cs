namespace FleetClient;

/// <summary>The attributes of a ship as the judge has them now, in the order in which it came to know them.</summary>
public class LSMBaseAttributeComp
{
    /// <summary>By their numbers: a hit asks for more than ten.</summary>
    private readonly PB.Attribute?[] named = new PB.Attribute?[(int)AttributeTypeEnum.ElementSpeed + 1];

    private readonly List<PB.Attribute> attributes = [];

    /// <summary>Begins anew. The first value of an attribute that is listed twice counts.</summary>
    public virtual void Init(List<PB.Attribute> initial)
    {
        Destroy();
        foreach (var attribute in initial)
        {
            if (Find(attribute.id) is null)
            {
                Set(attribute.id, attribute.value);
            }
        }
    }

    public virtual void Destroy()
    {
        Array.Clear(named);
        attributes.Clear();
    }

    public int Get(AttributeTypeEnum type) => Get((int)type);

    /// <summary>0 for one that it doesn't know.</summary>
    public int Get(int type) => Find(type)?.value ?? 0;

    public void Set(AttributeTypeEnum type, int value) => Set((int)type, value);

    public void Set(int type, int value)
    {
        if (Find(type) is { } known)
        {
            known.value = value;
            return;
        }

        var attribute = new PB.Attribute { id = type, value = value };
        attributes.Add(attribute);
        if (IsNamed(type))
        {
            named[type] = attribute;
        }
    }

    /// <summary>Its own list, for reading.</summary>
    public List<PB.Attribute> GetAttributes() => attributes;

    private PB.Attribute? Find(int type) => IsNamed(type) ? named[type] : FindUnnamed(type);

    /// <summary>Whether code may ask for it. Servers know some more.</summary>
    private bool IsNamed(int type) => (uint)type < (uint)named.Length;

    private PB.Attribute? FindUnnamed(int type) => attributes.Find(attribute => attribute.id == type);
}
