/*
 * Plays a game with two listening handlers in place, one on the way to the network and one on the
 * way to the embedded server. The test sets off the SDK's legal texts, currency conversion and an
 * event, then shows that the event reached the local publisher while neither handler heard of it.
 */
using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>Checks what the privacy text promises: the diary, the store and the videos stay on the player's computer.</summary>
public sealed class PrivacyTests
{
    [Fact]
    public void Neither_the_network_nor_a_server_hears_anything_of_the_SDK()
    {
        using var game = new Headless(Wiring.ForGame);
        var (network, server) = (new Wiretap(), new Wiretap { InnerHandler = new EmbeddedBackend(EmbeddedBackend.Start(folder: null)) });
        // Both handlers are put in before the player starts, so that requests made while starting
        // are heard too.
        Http.Transport = network;
        Wiring.HandInServices(server);
        A.Player(level: 30).Plays(game);
        // Consent is given, so silence cannot be explained by a refusal.
        ConsentHelper.Data.Value = true;

        ConsentHelper.LoadLegal();
        RuvelCurrencyService.ConvertToUSD(1, "eur");
        Analytics.SendMissionUpdate("a_private_matter");
        // More than a minute of play gives delayed sending time to happen.
        game.Play(seconds: 65);

        Assert.Contains(Shared.Get<LocalPublisher>().Received, record => record.GetValueOrDefault("action") is "a_private_matter");
        Assert.Empty(network.Heard);
        // The server must have heard something, or the search for traces below would pass on an
        // empty list.
        Assert.NotEmpty(server.Heard);
        string[] traces = ["kestrune", KSSDKVersion.name, KSDeviceInfo.InstallId, "a_private_matter"];
        Assert.DoesNotContain(server.Heard, request => traces.Any(request.Contains));
    }

    sealed class Wiretap : DelegatingHandler
    {
        /// <summary>Each request with its headers and its body.</summary>
        public List<string> Heard { get; } = [];

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            // The request is noted before it can fail, so a vain attempt counts as heard. The body
            // is read separately because the request's own text shows only its headers.
            Heard.Add($"{request}\n{(request.Content == null ? "" : await request.Content.ReadAsStringAsync(cancellationToken))}");
            return InnerHandler == null ? throw new HttpRequestException("No network") : await base.SendAsync(request, cancellationToken);
        }
    }
}
