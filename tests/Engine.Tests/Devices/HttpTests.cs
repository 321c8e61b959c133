using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Vorniks.Engine.Tests;

public sealed class HttpTests
{
    const string Address = "https://server.test/path";

    [Theory]
    [InlineData(200, true)]
    [InlineData(399, true)]
    [InlineData(400, false)]
    [InlineData(503, false)]
    public void A_stand_in_answers_in_the_very_next_step(int status, bool succeeds)
    {
        using var game = new Headless();
        Http.Transport = new Server(_ =>
            new((HttpStatusCode)status) { Content = new StringContent("\uFEFFé"), Headers = { { "X-A", "1" } } });
        WebRequest? second = null;
        var request = Http.Get(Address);
        game.World.Post(() => second = Http.Get(Address));
        Assert.False(request.IsDone);
        game.Step();
        Assert.Equal((succeeds, status, "é"), (request.Succeeded, request.Status, request.Text));
        Assert.Equal(["1", "text/plain; charset=utf-8", null], new[] { "x-a", "content-type", "b" }.Select(request.Header));
        Assert.False(second!.IsDone);
        game.Step();
        Assert.True(second.IsDone);
    }

    [Fact]
    public void Bodies_and_headers_arrive_as_given()
    {
        using var game = new Headless();
        var seen = new List<string>();
        Http.Transport = new Server(request =>
        {
            var body = new StreamReader(request.Content!.ReadAsStream()).ReadToEnd();
            seen.Add($"{request.Method} {request.Content.Headers.ContentType} {request.Headers.UserAgent} {body}");
            return new();
        });
        Http.PostForm(Address, [("z", "a&b=é"), ("a", ""), ("z", "2")], [("user-agent", "one")]);
        Http.Post(Address, "{}"u8.ToArray(), [("Content-Type", "application/json"), ("User-Agent", "two")]);
        Assert.Equal(["POST application/x-www-form-urlencoded one z=a%26b%3D%C3%A9&a=&z=2", "POST application/json two {}"], seen);
    }

    [Fact]
    public void What_never_reaches_a_server_has_no_answer()
    {
        using var game = new Headless();
        List<WebRequest> requests = [Http.Get(Address)];
        Http.Transport = new Server(_ => throw new HttpRequestException("Refused"));
        requests.Add(Http.Get(Address));
        Http.Transport = new Server(_ => throw new InvalidOperationException("A fault of the stand-in"));
        requests.Add(Http.Get(Address + "?secret"));
        Http.Transport = new Server(_ => new());
        requests.AddRange(Http.Get("file:///etc/hosts"), Http.Get("nonsense"), Http.Get(Address, [("A", "1\r\nB: 2")]));
        Assert.DoesNotContain(requests, request => request.IsDone);
        game.Step();
        Assert.All(requests, request => Assert.True(request is { IsDone: true, Status: 0, Succeeded: false, Text: "" }));
        Assert.DoesNotContain("secret", Assert.Single(game.TakeErrors()));
    }

    [Fact]
    public void A_slow_request_holds_up_no_other_and_times_out_while_time_stands_still()
    {
        using var game = new Headless();
        Time.Scale = 0;
        Http.Transport = new Server(request => request.RequestUri!.Query == "?slow" ? null : new());
        var (slow, quick) = (Http.Get(Address + "?slow", timeoutSeconds: 5), Http.Get(Address));
        game.Play(4.9);
        Assert.Equal((false, true), (slow.IsDone, quick.Succeeded));
        game.Play(0.2);
        Assert.Equal((true, 0, "Request timeout"), (slow.IsDone, slow.Status, slow.Error));
    }

    [Theory]
    [InlineData("Content-Length: 2\r\n\r\nno", 404)]
    [InlineData("Content-Length: 9\r\n\r\ncut", 0)]
    public void The_real_network_answers_within_a_step(string rest, int status)
    {
        using var game = new Headless(setup => setup with { Clock = TimeProvider.System });
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        Http.Transport = new NetworkTransport();
        var request = Http.Get($"http://{listener.LocalEndpoint}/news");
        using (var client = listener.AcceptTcpClient())
        {
            var lines = new StreamReader(client.GetStream());
            Assert.Equal("GET /news HTTP/1.1", lines.ReadLine());
            while (lines.ReadLine() is { Length: > 0 }) { }
            client.GetStream().Write(Encoding.ASCII.GetBytes("HTTP/1.1 404 Not Found\r\n" + rest));
        }
        Assert.False(request.IsDone);
        SpinWait.SpinUntil(() =>
        {
            game.Step();
            return request.IsDone;
        });
        Assert.Equal(status, request.Status);
    }

    /// <summary>A server that never answers if the function returns null.</summary>
    sealed class Server(Func<HttpRequestMessage, HttpResponseMessage?> answer) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            answer(request) is { } response ? Task.FromResult(response) : new TaskCompletionSource<HttpResponseMessage>().Task;
    }
}
