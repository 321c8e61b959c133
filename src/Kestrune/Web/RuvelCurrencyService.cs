namespace Kestrune;

/// <summary>Converts amounts into US dollars. Rates are remembered until the game ends. A failure's value is an ApiError.</summary>
public static class RuvelCurrencyService
{
    const uint ServiceVersion = 1;

    static string ServiceUrl => KestruneSDKConfig.Current.ApiHost + "/ruvel";
    static Rates Conversions => Shared.Made<Rates>();

    /// <summary>How many units of the currency one dollar is worth.</summary>
    public static IBinOnce<double> GetCurrencyToUSDRate(string currencyCode)
    {
        var promise = new BinOnce<double>();
        var url = $"{ServiceUrl}/v{ServiceVersion}/{Uri.EscapeDataString(currencyCode.ToUpperInvariant())}";
        var bearer = "Bearer " + KestruneSDKConfig.Current.RuvelKey;
        ApiRequest.Get(url, new() { ["Content-Type"] = "application/json", ["Authorization"] = bearer })
            .OnFalse(promise.CompleteFalse)
            .OnTrue(body =>
            {
                if (ReadRate(body) is { } rate) promise.CompleteTrue(rate);
                else promise.CompleteFalse(new ApiError(url, 200, "The answer holds no rate."));
            });
        return promise;
    }

    public static IBinOnce<double> ConvertToUSD(double value, string currencyCode)
    {
        var (promise, code) = (new BinOnce<double>(), currencyCode.ToUpperInvariant());
        if (code == "USD") promise.CompleteTrue(value);
        else if (Conversions.TryGetValue(code, out var known)) Convert(known);
        else GetCurrencyToUSDRate(code).OnTrue(Convert).OnFalse(promise.CompleteFalse);
        return promise;

        void Convert(double rate) => promise.CompleteTrue(Math.Round(value / rate, 2));
    }

    static double? ReadRate(string body)
    {
        var read = Json.ReadObject(body) ?? [];
        if (read.GetValueOrDefault("currency_code") is not string code || read.GetValueOrDefault("rate") is not (> 0L or > 0d)) return null;
        return Conversions[code.ToUpperInvariant()] = KSUtils.GetValue(read, "rate", 0d);
    }

    sealed class Rates : Dictionary<string, double>;
}
