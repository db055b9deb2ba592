using System.Globalization;
using System.Net.Sockets;
using System.Text;

namespace FleetEngine;

/// <summary>
/// Download from an FTP server. Read it on the thread that opened it. Disposing it cancels the transfer. Names with line
/// breaks are rejected, because they could inject FTP commands.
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

            // Use only the port from the reply and always connect to the requested host, so that a server can't redirect
            // the client.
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

    /// <summary>Number of bytes to receive; 0 if the server doesn't report it.</summary>
    public long Length { get; }

    public Stream Content => data.GetStream();

    /// <summary>Logs in (as a guest if the user name is empty) and requests the file from an offset.</summary>
    /// <param name="patience">Timeout for each reply.</param>
    /// <exception cref="IOException">
    /// The server can't be reached or rejected the request. The message contains the server's reply.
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

    /// <summary>Opens a passive data port. Tries EPSV first, then the older PASV.</summary>
    private int EnterPassive()
    {
        // Example: 229 Entering Extended Passive Mode (|||6446|)
        if (Send("EPSV") is ['2', ..] extended && Number(extended.Split('|'), 3) is > 0 and var port)
        {
            return port;
        }

        // Example: 227 Entering Passive Mode (127,0,0,1,25,46)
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
            throw new IOException("The file name or user name contains a line break.");
        }

        control.GetStream().Write(Encoding.UTF8.GetBytes(command + "\r\n"));
        return Read();
    }

    /// <summary>Reads a reply. The last line of a multi-line reply has a space after its code.</summary>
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
            throw new IOException($"The FTP server replied with an error: {reply}");
        }
    }
}
