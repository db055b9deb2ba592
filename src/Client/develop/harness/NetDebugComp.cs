using System.Text;
using FleetEngine;
using static FleetClient.NetworkDefine;

namespace FleetClient;

/// <summary>
/// Records the bytes received from the game server after a reconnect, to debug corrupt frames. Writes them to text files as
/// decimal or binary numbers, either in a single line or with one line per frame. Confidential messages such as logins are
/// left out, and only the current user can read the files. Main thread only.
/// </summary>
public sealed class NetDebugComp
{
    private readonly List<byte> bytes = [];
    private bool isReconnect;

    public NetDebugComp() => RegisterEvent();

    /// <summary>True while recording.</summary>
    public bool m_isEnable { get; private set; }

    /// <summary>The recording in decimal, with a comma after each byte.</summary>
    public string m_sbByte => Whole(WriteDecimal);

    /// <summary>The recording in binary, without leading zeros.</summary>
    public string m_sbBinary => Whole(WriteBinary);

    /// <summary>Parent folder of the recordings, with a trailing "/".</summary>
    public static string GetProjectParentPath() =>
        $"{EngineHost.Current.Services.Folders.Persistent.Replace('\\', '/').TrimEnd('/')}/";

    public static string GetProtoByteRecordPath() => $"{Folder}/ProtoByteRecord.txt";

    public static string GetProtoBinaryRecordPath() => $"{Folder}/ProtoBinaryRecord.txt";

    public static string GetProtoByteRecordPathLine() => $"{Folder}/ProtoByteRecordLine.txt";

    public static string GetProtoBinaryRecordPathLine() => $"{Folder}/ProtoBinaryRecordLine.txt";

    public static void CreateDirectory() => Directory.CreateDirectory(Folder);

    public void RegisterEvent() => Listen(isAdd: true);

    public void UnregisterEvent() => Listen(isAdd: false);

    public void Destroy()
    {
        (isReconnect, m_isEnable) = (false, false);
        bytes.Clear();
        UnregisterEvent();
    }

    /// <summary>Pauses the recording until the reconnect has succeeded.</summary>
    public void OnNetworkReconnectStart() => (isReconnect, m_isEnable) = (true, false);

    public void OnNetworkChange()
    {
        if (NetworkManager.Instance.GetConnectState() != ConnectStateEnum.Success)
        {
            return;
        }

        // Remove the incomplete last frame of the old connection, because the new one starts with a new frame.
        var whole = RecordedFrames.Cut([.. bytes]).Sum(static frame => frame.Count);
        bytes.RemoveRange(whole, bytes.Count - whole);
        m_isEnable |= isReconnect;
        isReconnect = false;
    }

    public void OnNetworkRecordByte(byte[] bytes, int length)
    {
        if (m_isEnable)
        {
            this.bytes.AddRange(bytes.AsSpan(0, length));
        }
    }

    /// <summary>Writes a text in the format of <see cref="m_sbByte"/>.</summary>
    public void GenProtoByteRecordByte(string value) => Write(GetProtoByteRecordPath(), [value]);

    /// <summary>Writes a text in the format of <see cref="m_sbBinary"/>.</summary>
    public void GenProtoByteRecordBinary(string value) => Write(GetProtoBinaryRecordPath(), [value]);

    public void GenProtoByteRecordByteLine() => Write(GetProtoByteRecordPathLine(), Frames(WriteDecimal));

    /// <summary>Writes one line per frame, separated by empty lines because binary lines are long.</summary>
    public void GenProtoByteRecordBinaryLine() => Write(
        GetProtoBinaryRecordPathLine(), Frames(WriteBinary).SelectMany(static line => new[] { line, "" }));

    private static string Folder => $"{GetProjectParentPath()}NetDebugTool";

    private static void WriteDecimal(StringBuilder text, byte one) => text.Append(one).Append(',');

    private static void WriteBinary(StringBuilder text, byte one) => text.Append($"{one:b},");

    private static string Text(ReadOnlySpan<byte> bytes, Action<StringBuilder, byte> write)
    {
        var text = new StringBuilder(bytes.Length * 4);
        foreach (var one in bytes)
        {
            write(text, one);
        }

        return text.ToString();
    }

    private static void Write(string path, IEnumerable<string> lines)
    {
        CreateDirectory();
        using var file = new StreamWriter(PrivateFile.Create(path));
        foreach (var line in lines)
        {
            file.WriteLine(line);
        }
    }

    private IEnumerable<string> Frames(Action<StringBuilder, byte> write) => RecordedFrames.Cut([.. bytes])
        .Where(static frame => !RecordedFrames.IsConfidential(frame)).Select(frame => Text(frame, write));

    private string Whole(Action<StringBuilder, byte> write)
    {
        var all = bytes.ToArray();
        var whole = RecordedFrames.Cut(all).Sum(static frame => frame.Count);
        return string.Concat(Frames(write)) + Text(RecordedFrames.FrontOfRest(all.AsSpan(whole)), write);
    }

    private void Listen(bool isAdd)
    {
        NetworkEvents.ConnectStateChanged.Listen(OnNetworkChange, isAdd);
        NetworkEvents.BytesCame.Listen(OnNetworkRecordByte, isAdd);
    }
}
