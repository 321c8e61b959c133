// A JSON object: its members in their order, as plain values, lists and further objects.
global using Fields = System.Collections.Generic.Dictionary<string, object?>;
