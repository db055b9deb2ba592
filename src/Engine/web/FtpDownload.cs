using System.Globalization;
using System.Net.Sockets;
using System.Text;

namespace FleetEngine;

/// <summary>
/// A file that an FTP server sends. Read it on the thread that opened it; closing breaks the transfer off. Names with
/// line breaks are refused, for they would be commands of their own.
/// </summary>
public sealed class FtpDownload : IDisposable
{
    private const int DefaultPort = 21;

    private readonly TcpClient control;
    private readonly StreamReader replies;
    private readonly TcpClient data;

    private FtpDownload(Uri address, string user, string password, long offset, TimeSpan patience)
    {
        control = Connect(address.Host, address.IsDefaultPort ? DefaultPort : address.Port, patience);
        try
        {
            replies = new StreamReader(control.GetStream(), Encoding.UTF8);
            Expect(Read(), '2');
            if (Send($"USER {user}") is ['3', ..])
            {
                Expect(Send($"PASS {password}"), '2');
            }

            Expect(Send("TYPE I"), '2');
            var path = Uri.UnescapeDataString(address.AbsolutePath);
            var size = Send($"SIZE {path}") is ['2', ..] known
                && long.TryParse(known.AsSpan(4), CultureInfo.InvariantCulture, out var bytes) ? bytes : 0;
            Length = Math.Max(size - offset, 0);

            // Only the port is taken from the answer: the data come from the host that was asked, and from no other.
            data = Connect(address.Host, EnterPassive(), patience);
            if (offset > 0)
            {
                Expect(Send($"REST {offset}"), '3');
            }

            Expect(Send($"RETR {path}"), '1');
        }
        catch
        {
            data?.Dispose();
            control.Dispose();
            throw;
        }
    }

    /// <summary>The bytes that will come; 0 when the server does not tell.</summary>
    public long Length { get; }

    public Stream Content => data.GetStream();

    /// <summary>Logs in, without a name as a guest, and asks for the file from an offset on.</summary>
    /// <param name="patience">How long the server may be silent.</param>
    /// <exception cref="IOException">
    /// The server can't be reached or refuses; its own words are in the message.
    /// </exception>
    public static FtpDownload Open(Uri address, string user, string password, long offset, TimeSpan patience)
    {
        try
        {
            return user.Length > 0
                ? new FtpDownload(address, user, password, offset, patience)
                : new FtpDownload(address, "anonymous", "guest", offset, patience);
        }
        catch (SocketException error)
        {
            throw new IOException(WebRequest.NoConnection, error);
        }
    }

    public void Dispose()
    {
        data.Dispose();
        control.Dispose();
    }

    private static TcpClient Connect(string host, int port, TimeSpan patience)
    {
        var client = new TcpClient { ReceiveTimeout = (int)patience.TotalMilliseconds };
        client.SendTimeout = client.ReceiveTimeout;
        try
        {
            client.Connect(host, port);
            return client;
        }
        catch
        {
            client.Dispose();
            throw;
        }
    }

    /// <summary>Asks for a port to take the data from, in the newer way if the server knows it.</summary>
    private int EnterPassive()
    {
        // 229 Entering Extended Passive Mode (|||6446|)
        if (Send("EPSV") is ['2', ..] extended && Number(extended.Split('|'), 3) is > 0 and var port)
        {
            return port;
        }

        // 227 Entering Passive Mode (127,0,0,1,25,46)
        var reply = Send("PASV");
        Expect(reply, '2');
        var numbers = reply[(reply.IndexOf('(') + 1)..].Split(',', ')');
        return Number(numbers, 4) * 256 + Number(numbers, 5);
    }

    private static int Number(string[] parts, int index) =>
        parts.Length > index && ushort.TryParse(parts[index], CultureInfo.InvariantCulture, out var number)
            ? number
            : 0;

    private string Send(string command)
    {
        if (command.AsSpan().ContainsAny("\r\n\0"))
        {
            throw new IOException("The name of the file or the user holds a line break.");
        }

        control.GetStream().Write(Encoding.UTF8.GetBytes(command + "\r\n"));
        return Read();
    }

    /// <summary>Reads an answer; of several lines the last one counts, which has a space behind its number.</summary>
    private string Read()
    {
        while (true)
        {
            var line = replies.ReadLine() ?? throw new IOException("The server closed the connection.");
            if (line.Length > 3 && line[3] == ' ' && char.IsAsciiDigit(line[0]))
            {
                return line;
            }
        }
    }

    private static void Expect(string reply, char kind)
    {
        if (reply[0] != kind)
        {
            throw new IOException($"The server refused: {reply}");
        }
    }
}
