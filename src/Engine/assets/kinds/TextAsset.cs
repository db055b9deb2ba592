using System.Text;

namespace FleetEngine;

/// <summary>Raw content of a file, as bytes or UTF-8 text.</summary>
public sealed class TextAsset(string name, byte[] bytes) : Asset(name)
{
    public byte[] Bytes => bytes;

    public string Text => field ??= new StreamReader(new MemoryStream(bytes), Encoding.UTF8).ReadToEnd();
}
