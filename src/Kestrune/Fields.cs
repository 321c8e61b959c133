// A JSON object: its members in order, as plain values, lists and nested objects.
global using Fields = System.Collections.Generic.Dictionary<string, object?>;
