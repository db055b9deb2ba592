/*
 * Holds an id, a name and tracks, none at first.
 */
namespace Orv;

public sealed class XPlayGroupData : XPlayDirectableData
{
    public int id;
    public string groupName = "";
    public List<XPlayTrackData> TrackDatas = [];
}
