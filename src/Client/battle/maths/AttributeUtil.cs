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

    /// <summary>Returns 0 if the attribute is missing.</summary>
    public static int GetValueFromDic(this Dictionary<int, int> attrDic, AttributeTypeEnum key) =>
        attrDic.GetValueOrDefault((int)key);
}
