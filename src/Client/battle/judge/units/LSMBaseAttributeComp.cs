namespace FleetClient;

/// <summary>Current attributes of a ship in the judge, in the order in which they were added.</summary>
public class LSMBaseAttributeComp
{
    /// <summary>Attributes by id. Faster than a search: a hit reads more than ten attributes.</summary>
    private readonly PB.Attribute?[] attributesById = new PB.Attribute?[(int)AttributeTypeEnum.ElementSpeed + 1];

    private readonly List<PB.Attribute> attributes = [];

    /// <summary>Replaces all attributes. If one is listed twice, the first value is used.</summary>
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
        Array.Clear(attributesById);
        attributes.Clear();
    }

    public int Get(AttributeTypeEnum type) => Get((int)type);

    /// <summary>Current value of an attribute; 0 if it doesn't exist.</summary>
    public int Get(int type) => Find(type)?.value ?? 0;

    public void Set(AttributeTypeEnum type, int value) => Set((int)type, value);

    public void Set(int type, int value)
    {
        if (Find(type) is { } existing)
        {
            existing.value = value;
            return;
        }

        var attribute = new PB.Attribute { id = type, value = value };
        attributes.Add(attribute);
        if (IsKnownId(type))
        {
            attributesById[type] = attribute;
        }
    }

    /// <summary>All attributes. This is the internal list: don't change it.</summary>
    public List<PB.Attribute> GetAttributes() => attributes;

    private PB.Attribute? Find(int type) => IsKnownId(type) ? attributesById[type] : FindOther(type);

    /// <summary>True if the id is within the range of <see cref="AttributeTypeEnum"/>. Servers also send others.</summary>
    private bool IsKnownId(int type) => (uint)type < (uint)attributesById.Length;

    private PB.Attribute? FindOther(int type) => attributes.Find(attribute => attribute.id == type);
}
