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

    private readonly TcpClient controlConnection;
    private readonly StreamReader replyReader;
    private readonly TcpClient dataConnection;

    private FtpDownload(Uri address, string user, string password, long offset, TimeSpan patience)
    {
        controlConnection = Connect(address.Host, address.IsDefaultPort ? DefaultPort : address.Port, patience);
        try
        {
            replyReader = new StreamReader(controlConnection.GetStream(), Encoding.UTF8);
            ExpectReply(Read(), '2');
            if (Send($"USER {user}") is ['3', ..])
            {
                ExpectReply(Send($"PASS {password}"), '2');
            }

            ExpectReply(Send("TYPE I"), '2');
            var path = Uri.UnescapeDataString(address.AbsolutePath);
            var size = Send($"SIZE {path}") is ['2', ..] sizeReply
                && long.TryParse(sizeReply.AsSpan(4), CultureInfo.InvariantCulture, out var bytes) ? bytes : 0;
            Length = Math.Max(size - offset, 0);

            // Use only the port from the reply and always connect to the requested host, so that a server can't redirect
            // the client.
            dataConnection = Connect(address.Host, EnterPassiveMode(), patience);
            if (offset > 0)
            {
                ExpectReply(Send($"REST {offset}"), '3');
            }

            ExpectReply(Send($"RETR {path}"), '1');
        }
        catch
        {
            dataConnection?.Dispose();
            controlConnection.Dispose();
            throw;
        }
    }

    /// <summary>Number of bytes to receive; 0 if the server doesn't report it.</summary>
    public long Length { get; }

    public Stream Content => dataConnection.GetStream();

    /// <summary>Logs in (as a guest if the user name is empty) and requests the file from an offset.</summary>
    /// <param name="timeout">Timeout for each reply.</param>
    /// <exception cref="IOException">
    /// The server can't be reached or rejected the request. The message contains the server's reply.
    /// </exception>
    public static FtpDownload Open(Uri address, string user, string password, long offset, TimeSpan timeout)
    {
        try
        {
            return user.Length > 0
                ? new FtpDownload(address, user, password, offset, timeout)
                : new FtpDownload(address, "anonymous", "guest", offset, timeout);
        }
        catch (SocketException error)
        {
            throw new IOException(WebRequest.NoConnectionError, error);
        }
    }

    public void Dispose()
    {
        dataConnection.Dispose();
        controlConnection.Dispose();
    }

    private static TcpClient Connect(string host, int port, TimeSpan timeout)
    {
        var client = new TcpClient { ReceiveTimeout = (int)timeout.TotalMilliseconds };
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
    private int EnterPassiveMode()
    {
        // Example: 229 Entering Extended Passive Mode (|||6446|)
        if (Send("EPSV") is ['2', ..] epsvReply && ParseNumber(epsvReply.Split('|'), 3) is > 0 and var port)
        {
            return port;
        }

        // Example: 227 Entering Passive Mode (127,0,0,1,25,46)
        var reply = Send("PASV");
        ExpectReply(reply, '2');
        var numbers = reply[(reply.IndexOf('(') + 1)..].Split(',', ')');
        return ParseNumber(numbers, 4) * 256 + ParseNumber(numbers, 5);
    }

    private static int ParseNumber(string[] parts, int index) =>
        parts.Length > index && ushort.TryParse(parts[index], CultureInfo.InvariantCulture, out var number)
            ? number
            : 0;

    private string Send(string command)
    {
        if (command.AsSpan().ContainsAny("\r\n\0"))
        {
            throw new IOException("The file name or user name contains a line break.");
        }

        controlConnection.GetStream().Write(Encoding.UTF8.GetBytes(command + "\r\n"));
        return Read();
    }

    /// <summary>Reads a reply. The last line of a multi-line reply has a space after its code.</summary>
    private string Read()
    {
        while (true)
        {
            var line = replyReader.ReadLine() ?? throw new IOException("The server closed the connection.");
            if (line.Length > 3 && line[3] == ' ' && char.IsAsciiDigit(line[0]))
            {
                return line;
            }
        }
    }

    private static void ExpectReply(string reply, char expectedDigit)
    {
        if (reply[0] != expectedDigit)
        {
            throw new IOException($"The FTP server replied with an error: {reply}");
        }
    }
}
