namespace FleetClient;

/// <summary>Row of the startup texts: an id and its text.</summary>
public sealed class LocalTextData
{
    /// <summary>Id of the text: a value of <see cref="LocalTextDefine"/>.</summary>
    public int id;
    public string name = "";
    public string content = "";
    public string enContent = "";
}
