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
    private readonly List<byte> recordedBytes = [];
    private bool isReconnecting;

    public NetDebugComp() => RegisterEvent();

    /// <summary>True while recording.</summary>
    public bool m_isEnable { get; private set; }

    /// <summary>The recording in decimal, with a comma after each byte.</summary>
    public string m_sbByte => FormatAll(WriteDecimal);

    /// <summary>The recording in binary, without leading zeros.</summary>
    public string m_sbBinary => FormatAll(WriteBinary);

    /// <summary>Parent folder of the recordings, with a trailing "/".</summary>
    public static string GetProjectParentPath() =>
        $"{EngineHost.Current.Services.Folders.Persistent.Replace('\\', '/').TrimEnd('/')}/";

    public static string GetProtoByteRecordPath() => $"{RecordingFolder}/ProtoByteRecord.txt";

    public static string GetProtoBinaryRecordPath() => $"{RecordingFolder}/ProtoBinaryRecord.txt";

    public static string GetProtoByteRecordPathLine() => $"{RecordingFolder}/ProtoByteRecordLine.txt";

    public static string GetProtoBinaryRecordPathLine() => $"{RecordingFolder}/ProtoBinaryRecordLine.txt";

    public static void CreateDirectory() => Directory.CreateDirectory(RecordingFolder);

    public void RegisterEvent() => AddOrRemoveListeners(isAdd: true);

    public void UnregisterEvent() => AddOrRemoveListeners(isAdd: false);

    public void Destroy()
    {
        (isReconnecting, m_isEnable) = (false, false);
        recordedBytes.Clear();
        UnregisterEvent();
    }

    /// <summary>Pauses the recording until the reconnect has succeeded.</summary>
    public void OnNetworkReconnectStart() => (isReconnecting, m_isEnable) = (true, false);

    public void OnNetworkChange()
    {
        if (NetworkManager.Instance.GetConnectState() != ConnectStateEnum.Success)
        {
            return;
        }

        // Remove the incomplete last frame of the old connection, because the new one starts with a new frame.
        var completeLength = RecordedFrameReader.Split([.. recordedBytes]).Sum(static frame => frame.Count);
        recordedBytes.RemoveRange(completeLength, recordedBytes.Count - completeLength);
        m_isEnable |= isReconnecting;
        isReconnecting = false;
    }

    public void OnNetworkRecordByte(byte[] bytes, int length)
    {
        if (m_isEnable)
        {
            this.recordedBytes.AddRange(bytes.AsSpan(0, length));
        }
    }

    /// <summary>Writes a text in the format of <see cref="m_sbByte"/>.</summary>
    public void GenProtoByteRecordByte(string value) => Write(GetProtoByteRecordPath(), [value]);

    /// <summary>Writes a text in the format of <see cref="m_sbBinary"/>.</summary>
    public void GenProtoByteRecordBinary(string value) => Write(GetProtoBinaryRecordPath(), [value]);

    public void GenProtoByteRecordByteLine() => Write(GetProtoByteRecordPathLine(), FormatFrames(WriteDecimal));

    /// <summary>Writes one line per frame, separated by empty lines because binary lines are long.</summary>
    public void GenProtoByteRecordBinaryLine() => Write(
        GetProtoBinaryRecordPathLine(), FormatFrames(WriteBinary).SelectMany(static line => new[] { line, "" }));

    private static string RecordingFolder => $"{GetProjectParentPath()}NetDebugTool";

    private static void WriteDecimal(StringBuilder text, byte value) => text.Append(value).Append(',');

    private static void WriteBinary(StringBuilder text, byte value) => text.Append($"{value:b},");

    private static string Text(ReadOnlySpan<byte> bytes, Action<StringBuilder, byte> writeByte)
    {
        var text = new StringBuilder(bytes.Length * 4);
        foreach (var value in bytes)
        {
            writeByte(text, value);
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

    private IEnumerable<string> FormatFrames(Action<StringBuilder, byte> writeByte) =>
        RecordedFrameReader.Split([.. recordedBytes])
        .Where(static frame => !RecordedFrameReader.IsConfidential(frame)).Select(frame => Text(frame, writeByte));

    private string FormatAll(Action<StringBuilder, byte> writeByte)
    {
        var recording = recordedBytes.ToArray();
        var completeLength = RecordedFrameReader.Split(recording).Sum(static frame => frame.Count);
        return string.Concat(FormatFrames(writeByte)) + Text(
            RecordedFrameReader.GetPartialHeader(recording.AsSpan(completeLength)), writeByte);
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        NetworkEvents.ConnectStateChanged.Listen(OnNetworkChange, isAdd);
        NetworkEvents.BytesReceived.Listen(OnNetworkRecordByte, isAdd);
    }
}
