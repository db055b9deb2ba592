namespace FleetClient;

/// <summary>Conversion of attribute lists in messages to dictionaries.</summary>
public static class AttributeUtil
{
    /// <summary>Creates a dictionary by attribute id. If an attribute is listed twice, the first value is used.</summary>
    public static Dictionary<int, int> CreateAttributeDic(List<PB.Attribute>? attrs)
    {
        var attributes = new Dictionary<int, int>(attrs?.Count ?? 0);
        foreach (var attribute in attrs ?? [])
        {
            attributes.TryAdd(attribute.id, attribute.value);
        }

        return attributes;
    }

    /// <summary>Value of an attribute; 0 if it is missing.</summary>
    public static int GetValueFromDic(this Dictionary<int, int> attrDic, AttributeTypeEnum key) =>
        attrDic.GetValueOrDefault((int)key);
}
