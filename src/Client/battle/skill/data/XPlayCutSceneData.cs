namespace Orv;

/// <summary>The whole timeline of a skill. One instance serves one cast at a time.</summary>
public sealed class XPlayCutSceneData : XPlayDirectableData
{
    /// <summary>The skill's.</summary>
    public int id;

    public List<XPlayGroupData> GroupDatas = [];
}
