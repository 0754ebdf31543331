/*
 * Holds a lookup table of engine and trim names for car models and answers which of them belong to
 * a given make and model. The table is one text literal with a model per line, a colon after the
 * key and commas between the names; it is handed to readTable once, when the module loads, and the
 * result is kept in a module-level constant. Lookups build a key of the same "Make|Model" shape
 * from the caller's two strings, find the stored key that equals it regardless of letter case, and
 * return the list under that key. A pair that matches nothing gives an empty list, so callers can
 * iterate over the result without a null check.
 */
import { readTable } from './readTable';

/** Engines and trims of popular models. The keys have the form "Make|Model". */
export const VARIANTS_BY_MODEL = readTable(`
Abarth|500: 500, Esseesse
Abarth|595: 595, Turismo, Competizione, Esseesse, Pista
Alfa Romeo|Giulia: Super, Tecnica, Speciale, Sprint, Lusso Ti, Veloce, Competizione, Estrema, Intensa, Quadrifoglio
Alfa Romeo|Giulietta: Turismo, Lusso, Veloce, Cloverleaf, Quadrifoglio Verde, Progression, Distinctive, Exclusive, Collezione, Sportiva, Sportiva Nav, Business Edition, Sprint, Super, Tecnica, Speciale
Alfa Romeo|MiTo: Turismo, Lusso, Veloce, Cloverleaf, Quadrifoglio Verde, Progression, Distinctive, Sportiva, Sprint, Junior, Collezione, Super, Speciale
Alfa Romeo|Stelvio: Super, Speciale, Milano Edizione, Sprint, Lusso Ti, Veloce, Competizione, Estrema, Intensa, Quadrifoglio
Alfa Romeo|Tonale: Edizione Speciale, Super, Sprint, Ti, Veloce, Intensa, Tributo Italiano
Audi|A1: SE, Sport, Technik, S line, S line Competition, S line Style Edition, Contrast Edition, Amplified Edition, Black Edition, Vorsprung, 25 TFSI, 30 TFSI, 35 TFSI, 40 TFSI
Audi|A3: SE, SE Technik, Technik, Sport, S line, Black Edition, Edition 1, Vorsprung, 30 TFSI, 35 TFSI, 40 TFSI e, 45 TFSI e, 30 TDI, 35 TDI, 40 TDI quattro, e-tron
Audi|A4: SE, SE Technik, Technik, Sport, S line, S line Special Edition, Black Edition, Vorsprung, 35 TFSI, 40 TFSI, 45 TFSI quattro, 30 TDI, 35 TDI, 40 TDI, 40 TDI quattro
Audi|A5: SE, SE Technik, Technik, Sport, S line, S line Special Edition, Black Edition, Edition 1, Vorsprung, 35 TFSI, 40 TFSI, 45 TFSI quattro, 35 TDI, 40 TDI, 40 TDI quattro
Audi|A6: SE, SE Executive, Sport, S line, Le Mans, Black Edition, Vorsprung, 40 TFSI, 45 TFSI, 50 TFSI e, 55 TFSI, 40 TDI, 40 TDI quattro, 45 TDI quattro, 50 TDI quattro
Audi|e-tron: 50 quattro, 55 quattro, Technik, Sport, S line, Launch Edition, Black Edition, Vorsprung
Audi|Q2: SE, Technik, Sport, S line, Edition 1, Black Edition, Vorsprung, 30 TFSI, 35 TFSI, 40 TFSI quattro, 30 TDI, 35 TDI
Audi|Q3: SE, Technik, Sport, S line, S line Edition, S line Plus, Edition 1, Black Edition, Vorsprung, 35 TFSI, 40 TFSI quattro, 45 TFSI quattro, 45 TFSI e, 35 TDI, 40 TDI quattro
Audi|Q4 e-tron: 35, 40, 45, 45 quattro, 50 quattro, Sport, S line, Edition 1, Black Edition, Vorsprung
Audi|Q5: SE, Sport, S line, S line Plus, Edition 1, Black Edition, Vorsprung, 40 TDI quattro, 45 TFSI quattro, 50 TDI quattro, 50 TFSI e quattro, 55 TFSI e quattro
Audi|Q7: SE, Sport, S line, S line Plus, S line Style Edition, Black Edition, Vorsprung, e-tron, 45 TDI quattro, 50 TDI quattro, 55 TFSI quattro, 55 TFSI e quattro, 60 TFSI e quattro
Audi|Q8: S line, Edition 1, Black Edition, Vorsprung, 50 TDI quattro, 55 TFSI quattro, 55 TFSI e quattro, 60 TFSI e quattro
Audi|TT: Sport, S line, Black Edition, Vorsprung, Final Edition, Quattro Sport, 1.8T, 1.8 TFSI, 2.0 TFSI, 2.0 TDI quattro, 3.2 V6 quattro, 40 TFSI, 45 TFSI, 45 TFSI quattro
BMW|1 Series: ES, SE, SE Business, Sport, M Sport, M Sport Shadow Edition, 114d, 116i, 116d, 116d EfficientDynamics, 118i, 118d, 120, 120i, 120d, 120d xDrive, 123d, 123 xDrive, 125i, 125d, 128ti, 130i, 135i, M135i, M135i xDrive, M135 xDrive, M140i
BMW|2 Series: SE, Sport, Luxury, M Sport, 218i, 218d, 220i, 220d, 220d xDrive, 225d, 228i, 230i, M235i, M240i, M240i xDrive
BMW|2 Series Active Tourer: SE, Sport, Luxury, M Sport, 216d, 218i, 218d, 220i, 220d, 220d xDrive, 223i, 225xe, 225e xDrive, 230e xDrive
BMW|3 Series: ES, SE, Sport, Modern, Luxury, M Sport, M Sport Shadow Edition, M Sport Pro Edition, 316i, 316d, 318i, 318d, 320i, 320d, 320d EfficientDynamics, 320d xDrive, 325i, 325d, 328i, 330i, 330d, 330d xDrive, 330e, 335i, 335d xDrive, 340i, M340i xDrive, M340d xDrive
BMW|3 Series Touring: SE, Sport, Luxury, M Sport, M Sport Pro Edition, 318i, 318d, 320i, 320d, 320d xDrive, 330i, 330d, 330d xDrive, 330e, 335d xDrive, M340i xDrive, M340d xDrive
BMW|4 Series: SE, Sport, Luxury, M Sport, M Sport Pro Edition, 418d, 420i, 420d, 420d xDrive, 425d, 428i, 430i, 430d, 430d xDrive, 435i, 435d xDrive, 440i, M440i xDrive, M440d xDrive
BMW|5 Series: SE, Luxury, M Sport, M Sport Pro Edition, 518d, 520i, 520d, 520d xDrive, 523i, 525i, 525d, 528i, 530i, 530d, 530d xDrive, 530e, 535i, 535d, 540i, 540i xDrive, 540d xDrive, 545e xDrive, 550e xDrive, 550i
BMW|i3: 60Ah, 94Ah, 120Ah, i3s 94Ah, i3s 120Ah, Range Extender
BMW|i4: Sport, M Sport, M Sport Pro Edition, eDrive35, eDrive40, M50, M60 xDrive
BMW|iX: xDrive40, xDrive50, M60
BMW|iX1: Sport, xLine, M Sport, eDrive20, xDrive30
BMW|M3: Evolution, CSL, Competition Package, Competition, Competition xDrive, CS
BMW|M4: Competition Package, Competition, Competition xDrive, CS, CSL, GTS
BMW|X1: SE, Sport, xLine, M Sport, sDrive18i, sDrive18d, sDrive20i, sDrive20d, xDrive18d, xDrive20i, xDrive20d, xDrive23i, xDrive23d, xDrive25i, xDrive25d, xDrive25e, xDrive30e, M35i xDrive
BMW|X2: SE, Sport, M Sport, M Sport X, M Mesh Edition, sDrive18i, sDrive18d, sDrive20i, xDrive18d, xDrive20i, xDrive20d, xDrive25e, M35i, M35i xDrive
BMW|X3: SE, xLine, M Sport, M Sport Pro Edition, sDrive18d, xDrive20, xDrive20i, xDrive20d, xDrive30d, xDrive30e, xDrive35d, M40i, M40d, M50 xDrive
BMW|X4: SE, Sport, xLine, M Sport, M Sport X, xDrive20i, xDrive20d, xDrive30d, xDrive35d, M40i, M40d
BMW|X5: SE, Sport, xLine, M Sport, sDrive25d, xDrive25d, xDrive30d, xDrive35d, xDrive40i, xDrive40d, xDrive40e, xDrive45e, xDrive50i, xDrive50e, M50i, M50d, M60i xDrive
BMW|X6: SE, Sport, xLine, M Sport, xDrive30d, xDrive35d, xDrive40i, xDrive40d, xDrive50i, M50i, M50d, M60i xDrive
BMW|X7: Excellence, M Sport, xDrive30d, xDrive40i, xDrive40d, M50i, M50d, M60i xDrive
BMW|Z4: SE, Sport, M Sport, 2.0i, 2.2i, 2.5i, 2.5si, 3.0i, 3.0si, sDrive18i, sDrive20i, sDrive23i, sDrive28i, sDrive30i, sDrive35i, sDrive35is, M40i
BYD|Atto 3: Active, Comfort, Design
BYD|Dolphin: Active, Boost, Comfort, Design
BYD|Seal: Design, Excellence AWD
BYD|Sealion 7: Comfort, Design AWD, Excellence AWD
Citroën|Berlingo: Forte, Multispace, LX, VTR, XTR, Plus, X, Enterprise, Driver, Feel, Flair, Flair XTR, You!, Max
Citroën|C1: Vibe, Rhythm, VT, VTR, VTR+, Edition, Connexion, Platinum, Touch, Feel, Flair, Furio, Urban Ride, Origins, Shine
Citroën|C3: LX, SX, Desire, VT, VTR+, Exclusive, Edition, Touch, Feel, Flair, Shine, Shine Plus, Saint James, C-Series, You!, Plus, Max
Citroën|C3 Aircross: Touch, Feel, Flair, Shine, Shine Plus, Rip Curl, Origins, C-Series, You!, Plus, Max
Citroën|C4: LX, SX, VTR, VTR+, VTS, Exclusive, Edition, Selection, Touch, Feel, Flair, Sense, Sense Plus, Shine, Shine Plus, C-Series, You!, Plus, Max
Citroën|C4 Cactus: Touch, Feel, Flair, Flair Edition, Rip Curl, Origins
Citroën|C4 Picasso: LX, SX, VTR+, Exclusive, Exclusive+, Edition, Platinum, Selection, Touch Edition, Feel, Flair
Citroën|C5 Aircross: Feel, Flair, Flair Plus, Sense, Sense Plus, Shine, Shine Plus, C-Series, You!, Plus, Max
Citroën|DS3: DSign, DStyle, DStyle Plus, DSport, DSport Plus, Airdream, Racing
Citroën|Grand C4 Picasso: SX, VTR+, Exclusive, Exclusive+, Edition, Platinum, Selection, Touch Edition, Feel, Flair
Cupra|Born: V1, V2, V3, VZ, 58kWh, 58kWh e-Boost, 77kWh
Cupra|Formentor: V1, V2, VZ1, VZ2, VZ3, VZ5, VZ Edition, e-Hybrid
Cupra|Leon: V1, V2, VZ1, VZ2, VZ3, VZ Edition, e-Hybrid
Dacia|Duster: Access, Essential, Ambiance, Laureate, Comfort, Prestige, SE Summit, SE Twenty, Techroad, Expression, Journey, Extreme, Extreme SE, Commercial
Dacia|Jogger: Essential, Comfort, Expression, Journey, Extreme, Extreme SE
Dacia|Logan MCV: Access, Ambiance, Essential, Laureate, Comfort
Dacia|Sandero: Access, Ambiance, Essential, Laureate, Comfort, Expression, Journey
Dacia|Sandero Stepway: Ambiance, Essential, Laureate, Comfort, Prestige, SE Summit, SE Twenty, Techroad, Expression, Extreme, Extreme SE
Dacia|Spring: Expression, Extreme, Electric 45, Electric 65
DS|DS 3 Crossback: Elegance, Performance Line, Performance Line+, Prestige, Ultra Prestige, La Premiere, E-Tense
DS|DS 7 Crossback: Elegance, Performance Line, Performance Line+, Prestige, Ultra Prestige, La Premiere, Louvre, E-Tense, E-Tense 4x4
Fiat|500: Pop, Lounge, Sport, S, Star, Rockstar, Colour Therapy, Cult, GQ, ByDiesel, Gucci, Collezione, Mirror, Anniversario, Riva, 120th, Dolcevita, Connect, Club, Red, TwinAir
Fiat|500L: Pop, Pop Star, Easy, Lounge, Trekking, Beats Edition, Urban, Cross, City Cross, Mirror
Fiat|500X: Pop, Pop Star, Lounge, Urban, Cross, Cross Plus, City Cross, Mirror, S-Design, Sport, Connect, Club, Red, Dolcevita
Fiat|Panda: Active, Active Eco, Dynamic, Dynamic Eco, Eleganza, MyLife, 100HP, Pop, Easy, Lounge, Trekking, TwinAir, 4x4, Antarctica, Cross, City Cross, Waze, Wild 4x4, Red
Fiat|Punto: Active, Active Sport, Dynamic, Eleganza, Sporting, HGT, GBT, Pop, Pop+, Easy, Easy+, Lounge, TwinAir, Jet Black
Fiat|Tipo: Easy, Easy Plus, Lounge, Street, S-Design, Mirror, Sport, Life, City Life, Cross, Red
Ford|B-Max: Studio, Zetec, Zetec Navigator, Titanium, Titanium Navigator, Titanium X
Ford|C-Max: Studio, Style, LX, Zetec, Sport, Ghia, Titanium, Titanium Navigator, Titanium X
Ford|EcoSport: Zetec, Zetec Navigator, Trend, Titanium, Titanium S, Active, ST-Line
Ford|Edge: Zetec, Titanium, Sport, ST-Line, Vignale
Ford|Fiesta: Finesse, Flame, LX, Ghia, Freestyle, Studio, Style, Style+, Edge, Econetic, Zetec, Zetec Blue, Zetec Climate, Zetec Navigator, Zetec S, Zetec S Red Edition, Zetec S Black Edition, Trend, Titanium, Titanium X, Titanium Vignale, Vignale, Active, Active 1, Active X, Active Edition, ST-Line, ST-Line X, ST-Line Edition, ST-Line Vignale, ST, ST-1, ST-2, ST-3, ST200, ST Edition, ST Performance Edition, 1.0T EcoBoost ST-Line, 1.0T EcoBoost Titanium
Ford|Focus: LX, Ghia, Studio, Style, Sport, Edge, Econetic, Zetec, Zetec Climate, Zetec Navigator, Zetec Edition, Zetec S, Red Edition, Black Edition, Trend, Titanium, Titanium Navigator, Titanium X, Vignale, Active, Active X, Active Edition, ST-Line, ST-Line X, ST-Line Edition, ST-Line Vignale, ST, ST-1, ST-2, ST-3, ST Edition, RS, RS500, RS Edition, 1.0T EcoBoost ST-Line, 1.0T EcoBoost Titanium
Ford|Fusion: 1, 2, 3, Style, Style+, Style Climate, Zetec, Zetec Climate, Titanium, +
Ford|Galaxy: LX, Edge, Zetec, Ghia, Ghia X, Titanium, Titanium X, Vignale
Ford|Grand C-Max: Zetec, Titanium, Titanium X
Ford|Ka: Finesse, Collection, Luxury, Sun, Studio, Studio Connect, Style, Style+, Edge, Zetec, Zetec Climate, Titanium, Metal, Grand Prix
Ford|Ka+: Studio, Zetec, Zetec White Edition, Zetec Black Edition, Active
Ford|Kuga: Zetec, Trend, Titanium, Titanium Edition, Titanium X, Titanium X Sport, Individual, ST-Line, ST-Line X, ST-Line Edition, ST-Line X Edition, Black Package Edition, Graphite Tech Edition, Active, Active X, Vignale
Ford|Mondeo: LX, Edge, Style, Graphite, Zetec, Zetec Edition, Zetec Business Edition, Ghia, Ghia X, Titanium, Titanium Edition, Titanium X, Titanium X Sport, Sport, ST-Line, ST-Line Edition, ST220, Titanium Hybrid, Vignale
Ford|Mustang: 2.3 EcoBoost, 5.0 V8 GT, Shadow Edition, Bullitt, Mach 1, California Special, Dark Horse
Ford|Mustang Mach-E: Select, Premium, Standard Range, Standard Range AWD, Extended Range, Extended Range AWD, First Edition, GT, Rally
Ford|Puma: Titanium, Titanium X, ST-Line, ST-Line X, ST-Line Vignale, Vivid Ruby Edition, ST, ST Gold Edition, ST Powershift, 1.4, 1.7, Millennium, Racing
Ford|Ranger: XL, XLT, Thunder, Limited, Limited 1, Limited 2, Wildtrak, Wildtrak X, Stormtrak, Tremor, Platinum, MS-RT, Raptor
Ford|S-Max: LX, Edge, Zetec, Titanium, Titanium Sport, Titanium X, Titanium X Sport, ST-Line, Vignale
Ford|Transit: Leader, Trend, Limited, Trail, Sport, 290, 310, 330, 350, 350 Leader, 350 Trend, 350 Limited
Ford|Transit Connect: Base, Leader, Trend, Limited, Active, Sport, 200, 210, 220, 230, 240, 250
Ford|Transit Custom: Base, Leader, Trend, Limited, Sport, Active, Trail, MS-RT, 270, 280, 290, 300, 310, 320, 340
Honda|Civic: S, SE, SE Plus, SE Plus Tech, ES, SR, Si, EX, EX Plus, EX GT, Type S, Type R, Type R GT, Ti, Sport, Sport Plus, Elegance, Advance
Honda|CR-V: S, SE, SE Plus, SE Sport, ES, SR, EX, White Edition, Black Edition, Sport Line, Elegance, Advance, Advance Tech
Honda|HR-V: S, SE, EX, Sport, Elegance, Advance, Advance Style, Advance Style Plus
Honda|Jazz: S, SE, SE Sport, Si, ES, ES Plus, SR, EX, EX-L, SE Navi, Sport, Crosstar, Elegance, Advance, Advance Sport
Hyundai|Bayon: SE Connect, Advance, Premium, Ultimate
Hyundai|i10: Classic, Comfort, Style, Active, Blue, S, S Air, SE, SE Connect, Go SE, Play, Premium, Premium SE, Advance, N Line
Hyundai|i20: Classic, Comfort, Style, Active, S, S Air, S Connect, SE, SE Connect, Go, Play, Premium, Premium Nav, Premium SE, Premium SE Nav, Turbo Edition, Advance, N Line, Ultimate, N
Hyundai|i30: Classic, Comfort, Style, Active, S, SE, SE Nav, SE Connect, Go SE, Premium, Premium SE, Turbo, Advance, N Line, N Line +, N, N Performance
Hyundai|Ioniq: SE, SE Connect, Premium, Premium SE, 1st Edition, Hybrid, Plug-in, Electric 28kWh, Electric 38kWh
Hyundai|Ioniq 5: SE Connect, Advance, Premium, Ultimate, Namsan Edition, N Line, N Line S, Project 45, 58kWh, 63kWh, 73kWh, 77kWh, 84kWh
Hyundai|ix35: Style, S, SE, SE Nav, Premium
Hyundai|Kona: S, SE, SE Connect, Play, Premium, Premium SE, Premium GT, Advance, N Line, N Line S, Ultimate, N
Hyundai|Santa Fe: GSi, CDX, CDX+, Style, Premium, Premium SE, Endurance Edition, Ultimate, Calligraphy
Hyundai|Tucson: GSi, S, SE, SE Nav, SE Connect, Go SE, Sport Edition, Premium, Premium SE, Advance, N Line, N Line S, Ultimate
Jaguar|E-Pace: S, SE, HSE, First Edition, R-Dynamic, R-Dynamic S, R-Dynamic SE, R-Dynamic HSE, R-Dynamic Black, Chequered Flag, 300 Sport
Jaguar|F-Pace: Prestige, Portfolio, R-Sport, S, First Edition, Chequered Flag, 300 Sport, 400 Sport, R-Dynamic S, R-Dynamic SE, R-Dynamic HSE, R-Dynamic Black, SVR
Jaguar|F-Type: V6, V6 S, V8 S, R-Dynamic, First Edition, Chequered Flag, 400 Sport, Reims Edition, P300, P450, P575, 75, R 75, R, SVR, Project 7
Jaguar|I-Pace: S, SE, HSE, First Edition, EV320 SE, Black, R-Dynamic S, R-Dynamic SE Black, R-Dynamic HSE Black, 400 Sport
Jaguar|XE: SE, Prestige, Portfolio, R-Sport, S, Landmark Edition, Chequered Flag, 300 Sport, R-Dynamic S, R-Dynamic SE, R-Dynamic HSE, R-Dynamic Black, SV Project 8
Jaguar|XF: SE, SE Business, Luxury, Premium Luxury, Prestige, Portfolio, R-Sport, S, S Portfolio, Sport, Chequered Flag, 300 Sport, R-Dynamic S, R-Dynamic SE, R-Dynamic HSE, R-Dynamic Black, XFR, XFR-S
Jaguar|XJ: Sovereign, Executive, Sport Premium, Luxury, Premium Luxury, Portfolio, R-Sport, Autobiography, Supersport, XJ50, XJR, XJR575
Jeep|Avenger: Longitude, Altitude, Summit, 1st Edition, Upland, The North Face Edition, 4xe
Jeep|Compass: Sport, Longitude, Limited, Night Eagle, Trailhawk, S, 80th Anniversary, Altitude, Summit, Overland, 4xe
Jeep|Renegade: Sport, Longitude, Limited, Night Eagle, Night Eagle II, Dawn of Justice, 75th Anniversary, Desert Hawk, Trailhawk, S, 80th Anniversary, Altitude, Summit, Overland, 4xe
Jeep|Wrangler: Sport, Sahara, Overland, Night Eagle, Willys, Black Edition II, 75th Anniversary, 80th Anniversary, Rubicon
Kia|Ceed: 1, 2, 3, 4, 4 Tech, GS, LS, SR7, VR7, First Edition, Blue Edition, GT-Line, GT-Line S, GT
Kia|EV6: Air, Horizon, GT-Line, GT-Line S, First Edition, GT
Kia|Niro: 1, 2, 3, 4, First Edition, Hybrid, PHEV
Kia|Niro EV: 2, 3, 4, First Edition
Kia|Optima: 1, 2, 2 Tech, 3, 4, GT-Line S, GT, SportsWagon, PHEV
Kia|Picanto: 1, 1 Air, 2, 3, 4, LX, SE, SR7, VR7, Ice, Strike, Halo, Chilli, City, White, Quantum, Titanium, Wave, Zest, X-Line, X-Line S, GT-Line, GT-Line S, Shadow
Kia|Rio: 1, 1 Air, 2, 3, 4, LS, GS, LX, SR7, VR7, Chill, Strike, Eco, First Edition, GT-Line, GT-Line S
Kia|Sorento: XE, XS, XT, KX-1, KX-2, KX-3, KX-4, Titanium, Platinum, GT-Line, GT-Line S, 2, 3, 4, Edition
Kia|Soul: 1, 2, Samba, Shaker, Burner, Tempest, Echo, Connect, Connect Plus, Mixx, Maxx, Sport, Urban, Explore, First Edition
Kia|Sportage: 1, 2, 3, 4, XE, XS, KX-1, KX-2, KX-3, KX-4, Axis Edition, First Edition, Edition 25, JBL Black Edition, GT-Line, GT-Line S, Shadow
Kia|Stonic: 2, 3, 4, First Edition, Mixx, Maxx, Connect, Quantum, GT-Line, GT-Line S
Kia|Venga: 1, 1 Air, 2, 3, 4, SR7, VR7, EcoDynamics
Kia|Xceed: 2, 3, 4, Edition, First Edition, GT-Line, GT-Line S, PHEV
Land Rover|Defender: Hard Top, County, XS, Black, Heritage, Adventure, Autobiography, S, SE, HSE, XS Edition, X-Dynamic S, X-Dynamic SE, X-Dynamic HSE, X, First Edition, V8
Land Rover|Defender 90: Hard Top, Pick Up, Station Wagon, County, XS, Heritage, Adventure, Autobiography, S, SE, HSE, X-Dynamic S, X-Dynamic SE, X-Dynamic HSE, X, First Edition, V8
Land Rover|Defender 110: Hard Top, Pick Up, Double Cab, Station Wagon, Utility Wagon, County, XS, Heritage, Adventure, S, SE, HSE, X-Dynamic S, X-Dynamic SE, X-Dynamic HSE, X, First Edition, V8
Land Rover|Discovery: GS, XS, ES, S, SE, SE Tech, HSE, HSE Luxury, Landmark, Graphite, Anniversary Edition, First Edition, Commercial, R-Dynamic S, R-Dynamic SE, R-Dynamic HSE, Metropolitan, Tempest
Land Rover|Discovery Sport: Pure, S, SE, SE Tech, HSE, HSE Black, HSE Luxury, HSE Dynamic Lux, Landmark, R-Dynamic S, R-Dynamic SE, R-Dynamic HSE, Dynamic SE, Dynamic HSE, Metropolitan
Land Rover|Freelander 2: S, GS, XS, SE, SE Tech, HSE, HSE Luxury, Dynamic, Sport, Metropolis
Land Rover|Range Rover: HSE, SE, Vogue, Vogue SE, Westminster, Autobiography, Autobiography LWB, First Edition, Fifty, SVAutobiography, SVAutobiography Dynamic, SV
Land Rover|Range Rover Evoque: Pure, Pure Tech, Prestige, Dynamic, Dynamic Lux, SE, SE Tech, SE Dynamic, HSE Dynamic, HSE Dynamic Lux, Landmark, Ember, S, HSE, R-Dynamic S, R-Dynamic SE, R-Dynamic HSE, First Edition, Nolita Edition, Bronze Collection, Dynamic SE, Dynamic HSE, Autobiography
Land Rover|Range Rover Sport: S, SE, HSE, HSE Silver, HSE Dynamic, HSE Dynamic Black, HST, Supercharged, Dynamic SE, Dynamic HSE, Autobiography, Autobiography Dynamic, First Edition, SVR, SV
Land Rover|Range Rover Velar: S, SE, HSE, R-Dynamic S, R-Dynamic SE, R-Dynamic HSE, First Edition, Edition, Dynamic SE, Dynamic HSE, Autobiography, SVAutobiography Dynamic
Lexus|IS: 200, 200d, 220d, 250, 300, 300h, SE, SE-I, SE-L, SR, Sport, Advance, Executive Edition, Luxury, F Sport, Premier
Lexus|NX: 200t, 300, 300h, 350h, 450h+, S, SE, Sport, Luxury, Premium Pack, F Sport, Premier, Takumi
Lexus|RX: 200t, 300, 350, 350h, 400h, 450h, 450h+, 500h, 450h L, SE, SE-I, SE-L, S, Advance, Luxury, Premium Pack, F Sport, Premier, Takumi
Lexus|UX: 250h, 300h, 300e, Urban, Premium Pack, Premium Plus Pack, Premium Sport Edition, F Sport, F Sport Design, Takumi
Mazda|2: S, SE, SE-L, SE-L Nav, TS, TS2, Antares, Capella, Tamura, Venture Edition, Colour Edition, Black Edition, Red Edition, Sport, Sport Nav, Sport Black, GT Sport, GT Sport Nav, GT Sport Tech, Centre-Line, Exclusive-Line, Homura, Homura Aka
Mazda|3: S, SE, SE Nav, SE-L, SE-L Nav, SE-L Lux, TS, TS2, Takara, Tamura, Venture Edition, Sport, Sport Nav, Sport Black, Sport Lux, GT Sport, GT Sport Tech, MPS, Centre-Line, Prime-Line, Exclusive-Line, Homura, Takumi, 100th Anniversary
Mazda|6: S, SE, SE Nav, SE-L, SE-L Nav, SE-L Lux Nav, SE-L Nav+, SE-L Lux Nav+, TS, TS2, Takuya, Venture Edition, Business Line, Sport, Sport Nav, Sport Nav+, GT Sport, GT Sport Nav+, Kuro Edition, 20th Anniversary Edition, MPS
Mazda|CX-3: SE, SE Nav, SE-L, SE-L Nav, SE Nav+, SE-L Nav+, Sport Nav, Sport Nav+, GT Sport, GT Sport Nav+
Mazda|CX-5: SE, SE-L, SE-L Nav, SE-L Lux Nav, SE-L Nav+, Sport, Sport Nav, Sport Nav+, GT Sport, GT Sport Nav+, Kuro Edition, Newground, Prime-Line, Centre-Line, Exclusive-Line, Homura, Takumi
Mazda|CX-30: SE-L, SE-L Lux, Sport Lux, GT Sport, GT Sport Tech, Prime-Line, Centre-Line, Exclusive-Line, Homura, Takumi
Mazda|CX-60: Exclusive-Line, Homura, Homura Plus, Takumi, Takumi Plus
Mazda|MX-5: 1.8i, 2.0i, Icon, Niseko, Arctic, Montana, Phoenix, Euphonic, Kuro Edition, Kendo, Venture Edition, SE, SE+, SE-L Nav, SE-L Nav+, Sport, Sport Nav, Sport Nav+, Sport Tech, Sport Venture, Sport Recaro, Sport Graphite, GT Sport Nav+, GT Sport Tech, Z-Sport, R-Sport, 25th Anniversary, 30th Anniversary, Prime-Line, Exclusive-Line, Homura, Kizuna, Kazari
Mercedes-Benz|A-Class: Classic, Classic SE, Avantgarde SE, Elegance SE, SE, Sport, Sport Edition, Sport Executive, AMG Line, AMG Line Executive, AMG Line Premium, AMG Line Premium Plus, A140, A150, A160, A170, A180, A180d, A200, A200d, A220d, A250, A250e, AMG A35, AMG A45, AMG A45 S
Mercedes-Benz|B-Class: SE, Sport, Sport Executive, Exclusive Edition, AMG Line, AMG Line Executive, AMG Line Premium, AMG Line Premium Plus, Electric Art, B150, B160, B170, B180, B180d, B200, B200d, B220d, B250e
Mercedes-Benz|C-Class: SE, Executive SE, Elegance, Avantgarde, Sport, Sport Edition, AMG Line, AMG Line Night Edition, AMG Line Premium, AMG Line Premium Plus, C180, C200, C200d, C220d, C250, C250d, C300, C300d, C300e, C300de, C350, C350e, AMG C43, AMG C63, AMG C63 S
Mercedes-Benz|CLA: Sport, AMG Line, AMG Line Executive, AMG Line Night Edition, AMG Line Premium, AMG Line Premium Plus, CLA180, CLA200, CLA200d, CLA220d, CLA250, CLA250e, CLA250+, AMG CLA35, AMG CLA45, AMG CLA45 S
Mercedes-Benz|CLS: AMG Line, AMG Line Night Edition, AMG Line Premium, AMG Line Premium Plus, CLS220d, CLS300d, CLS320 CDI, CLS350, CLS350d, CLS400, CLS400d, CLS450, CLS500, CLS55 AMG, CLS63 AMG, AMG CLS53
Mercedes-Benz|E-Class: SE, Executive SE, Elegance, Avantgarde, Sport, AMG Line, AMG Line Night Edition, AMG Line Premium, AMG Line Premium Plus, E200, E220d, E250, E250 CDI, E300, E300d, E300e, E300de, E350, E350d, E400, E400d, E450, E500, AMG E43, AMG E53, AMG E63, AMG E63 S
Mercedes-Benz|EQA: Sport, Sport Executive, AMG Line, AMG Line Executive, AMG Line Premium, AMG Line Premium Plus, EQA250, EQA250+, EQA300 4MATIC, EQA350 4MATIC
Mercedes-Benz|EQC: Sport, AMG Line, AMG Line Premium, AMG Line Premium Plus, Edition 1886, EQC400 4MATIC
Mercedes-Benz|GLA: SE, Sport, Sport Executive, AMG Line, AMG Line Executive, AMG Line Premium, AMG Line Premium Plus, GLA180, GLA200, GLA200d, GLA220d, GLA250, GLA250e, AMG GLA35, AMG GLA45, AMG GLA45 S
Mercedes-Benz|GLB: Sport, Sport Executive, AMG Line, AMG Line Executive, AMG Line Premium, AMG Line Premium Plus, GLB200, GLB200d, GLB220d, AMG GLB35
Mercedes-Benz|GLC: SE, Sport, Urban Edition, AMG Line, AMG Line Night Edition, AMG Line Premium, AMG Line Premium Plus, GLC220d, GLC250, GLC250d, GLC300, GLC300d, GLC300e, GLC300de, GLC350d, GLC350e, AMG GLC43, AMG GLC63 S
Mercedes-Benz|GLE: Sport, AMG Line, AMG Line Night Edition, AMG Line Premium, AMG Line Premium Plus, GLE250d, GLE300d, GLE350d, GLE350de, GLE400d, GLE400e, GLE450, GLE450d, GLE500e, AMG GLE43, AMG GLE53, AMG GLE63 S
Mercedes-Benz|M-Class: SE, Sport, Special Edition, AMG Line, AMG Line Premium, ML250 BlueTEC, ML270 CDI, ML280 CDI, ML300 CDI, ML320 CDI, ML350, ML350 CDI, ML350 BlueTEC, ML420 CDI, ML500, ML63 AMG
Mercedes-Benz|S-Class: SE Line, AMG Line, AMG Line Executive, AMG Line Premium, AMG Line Premium Plus, Grand Edition, S320 CDI, S350, S350d, S400d, S450, S500, S560, S580, S580e, S600, S63 AMG, S65 AMG
Mercedes-Benz|V-Class: SE, Sport, AMG Line, AMG Line Premium, Exclusive, V220d, V250d, V300d
MG|3: 3Time, 3Form, 3Form Sport, 3Style, 3Style Lux, Explore, Excite, Exclusive, SE, Trophy, Hybrid+
MG|Cyberster: Trophy, GT
MG|HS: Explore, Excite, Exclusive, SE, Trophy, Plug-in Hybrid
MG|MG4: SE, SE Long Range, Trophy Long Range, Trophy Extended Range, XPower
MG|MG5 EV: Excite, Exclusive, SE Long Range, Trophy Long Range
MG|ZS: Explore, Excite, Exclusive, Limited Edition, SE, Trophy, Hybrid+, 110, 120, 180
MG|ZS EV: Excite, Exclusive, SE, SE Long Range, Trophy, Trophy Long Range, Trophy Connect Long Range
MINI|Clubman: One, One D, Cooper, Cooper D, Cooper S, Cooper S ALL4, Cooper SD, John Cooper Works, Classic, Sport, Exclusive, Hampton, Bond Street, Boardwalk Edition, Shadow Edition, Untold Edition, Final Edition
MINI|Convertible: One, Cooper, Cooper D, Cooper S, Cooper SD, Cooper C, John Cooper Works, Classic, Sport, Exclusive, Sidewalk, Highgate, Resolute Edition, Seaside Edition
MINI|Countryman: One, One D, Cooper, Cooper D, Cooper S, Cooper S ALL4, Cooper SD, Cooper S E ALL4, John Cooper Works, Classic, Sport, Exclusive, Park Lane, Boardwalk Edition, Shadow Edition, Untamed Edition, C, S ALL4, E, SE ALL4
MINI|Hatch: First, One, One D, Cooper, Cooper D, Cooper S, Cooper SD, Cooper C, Cooper E, Cooper SE, John Cooper Works, John Cooper Works GP, Classic, Sport, Exclusive, Seven, Park Lane, Goodwood, Bayswater, Baker Street, London 2012 Edition, 1499 GT, 60 Years Edition, Shadow Edition, Resolute Edition
Mitsubishi|ASX: 2, 3, 4, 5, Juro, Black, Dynamic, Exceed
Mitsubishi|Eclipse Cross: 2, 3, 4, First Edition, Black, Verve, Dynamic, Exceed
Mitsubishi|L200: 4Work, 4Life, Trojan, Raging Bull, Animal, Warrior, Titan, Challenger, Walkinshaw, Barbarian, Barbarian X
Mitsubishi|Outlander: Equippe, Elegance, Diamond, Warrior, Juro, Keiko, GX2, GX3, GX3h, GX3h+, GX4, GX4h, GX4hs, GX5, GX5h, GX5hs, Verve, Dynamic, Exceed
Mitsubishi|Shogun: Classic, Equippe, Elegance, Diamond, Warrior, Barbarian, SG2, SG3, SG4, SG5
Nissan|Ariya: Engage, Advance, Evolve, Evolve+, Nismo, 63kWh, 87kWh, 87kWh e-4ORCE
Nissan|Juke: Visia, Acenta, Acenta Premium, Acenta Sport, N-Tec, N-Connecta, N-Design, N-Sport, Tekna, Tekna+, Shiro, Kuro, Kiiro, Envy, Enigma, Ministry of Sound, Bose Personal Edition, Premiere Edition, Nismo, Nismo RS
Nissan|Leaf: Visia, Visia+, Acenta, N-Connecta, N-Tec, Tekna, 2.Zero, Shiro, Engage, Advance, Evolve, 24kWh, 30kWh, 40kWh, e+ 62kWh
Nissan|Micra: E, S, SE, SVE, SX, Activ, Initia, Spirita, Urbis, Sport, 160SR, 25, Elle, Visia, Visia+, Acenta, Acenta Limited Edition, N-Tec, N-Connecta, N-Sport, Tekna, DIG-S, Engage, Advance, Evolve
Nissan|Navara: Outlaw, Aventura, Platinum, Visia, Acenta, Acenta+, N-Connecta, N-Guard, Tekna, Off-Roader AT32, Trek-1°
Nissan|Note: S, SE, SVE, Visia, Acenta, Acenta Premium, N-Tec, N-Tec+, Tekna, Black Edition
Nissan|Pulsar: Visia, Acenta, N-Tec, N-Connecta, Tekna
Nissan|Qashqai: Visia, Acenta, Acenta Premium, N-Tec, N-Tec+, N-Connecta, N-Motion, N-Vision, N-Design, 360, Kuro Edition, Premiere Edition, Tekna, Tekna+, Pilot One Edition, e-Power
Nissan|X-Trail: S, SE, SVE, Sport, Columbia, Aventura, Trek, Visia, Acenta, Acenta Premium, N-Tec, N-Connecta, N-Design, N-Trek, Tekna, Tekna+, e-Power, e-Power e-4ORCE
Peugeot|107: Urban, Urban Lite, Urban Move, Kiss, Verve, Millesim, Sport XS, Access, Active, Allure, Envy, Sportium
Peugeot|108: Access, Active, Allure, Allure Premium, Collection, Roland Garros, GT Line, Feline, Top!
Peugeot|207: Urban, S, SE, SE Premium, Sport, M:Play, Verve, Millesim, Economique, Access, Active, Allure, Sportium, GT, GTi
Peugeot|208: Access, Access+, Style, Active, Active Premium, Active Premium+, Allure, Allure Premium, Allure Premium+, Signature, Tech Edition, Urban Soul, Feline, XY, GT Line, GT, GT Premium, GTi, GTi 30th, GTi by Peugeot Sport
Peugeot|308: S, SE, Sport, Access, Active, Active Premium, Allure, Allure Premium, Envy, Sportium, Feline, Tech Edition, GT Line, GT, GT Premium, GTi, GTi 270
Peugeot|508: Access, SR, Active, Allure, Allure Premium, First Edition, GT Line, GT, GT Premium, RXH, Peugeot Sport Engineered
Peugeot|2008: Access+, Active, Active Premium, Style, Urban Cross, Crossway, Feline, Allure, Allure Premium, GT Line, GT, GT Premium
Peugeot|3008: Access, Sport, Exclusive, Style, Active, Active Premium, Crossway, Allure, Allure Premium, GT Line, GT Line Premium, GT, GT Premium, Hybrid4
Peugeot|5008: Access, Sport, Exclusive, Style, Active, Active Premium, Allure, Allure Premium, GT Line, GT Line Premium, GT, GT Premium
Peugeot|Partner: LX, S, SE, Professional, Professional Premium, Professional Premium+, Grip, Asphalt
Polestar|Polestar 2: Standard Range Single Motor, Long Range Single Motor, Long Range Dual Motor, Launch Edition, Performance Pack, BST Edition 230, BST Edition 270
Porsche|Cayenne: S, Diesel, S Diesel, S Hybrid, E-Hybrid, S E-Hybrid, Platinum Edition, GTS, Turbo, Turbo S, Turbo E-Hybrid, Turbo S E-Hybrid, Turbo GT
Porsche|Macan: T, S, S Diesel, GTS, Turbo, Turbo Performance, 4, 4S
Porsche|Taycan: RWD 79kWh, RWD 105kWh, 4S, GTS, Turbo, Turbo S
Renault|Arkana: Iconic, S Edition, R.S. Line, Evolution, Techno, E-Tech Engineered, Esprit Alpine
Renault|Austral: Evolution, Techno, Techno Esprit Alpine, Iconic Esprit Alpine
Renault|Captur: Expression, Expression+, Dynamique MediaNav, Dynamique S MediaNav, Dynamique Nav, Dynamique S Nav, Signature, Signature Nav, Play, Iconic, GT Line, SE Limited, S Edition, R.S. Line, Rive Gauche, Evolution, Techno, E-Tech Engineered, Esprit Alpine
Renault|Clio: Authentique, Campus, Extreme, Expression, Expression+, I-Music, Bizu, Dynamique, Dynamique TomTom, Dynamique MediaNav, Dynamique Nav, Dynamique S Nav, Privilege, Initiale, Urban Nav, Play, Iconic, GT, GT Line, S Edition, R.S. Line, Evolution, Techno, E-Tech Engineered, Esprit Alpine, Renaultsport 172, Renaultsport 182, Renaultsport 197, Renaultsport 200, Renaultsport 220 Trophy, V6
Renault|Kadjar: Expression+, Dynamique Nav, Dynamique S Nav, Signature Nav, Signature S Nav, Play, Iconic, GT Line, S Edition
Renault|Megane: Authentique, Extreme, Expression, Expression+, I-Music, Knight Edition, Dynamique, Dynamique TomTom, Dynamique Nav, Dynamique S Nav, Privilege, Signature Nav, Limited, Play, Iconic, GT, GT Nav, GT Line, GT Line TomTom, GT Line Nav, R.S. Line, Renaultsport 225, Renaultsport 250, Renaultsport 265, Renaultsport 275 Trophy, R.S. 280, R.S. 300 Trophy
Renault|Scenic: Authentique, Expression, Dynamique, Dynamique TomTom, Dynamique Nav, Dynamique S Nav, Privilege, Conquest, XMOD, Limited, Play, Iconic, Signature Nav
Renault|Twingo: Expression, Freeway, Extreme, Bizu, Pzaz, Dynamique, Dynamique S, Play, Iconic, GT, Gordini, Renaultsport 133
Renault|Zoe: Expression, Dynamique Zen, Dynamique Intens, Dynamique Nav, Signature Nav, i-Play, Play, Iconic, GT Line, GT Line+, S Edition, Techno, R110, R135
SEAT|Alhambra: Reference, Stylance, S, SE, SE Lux, SE L, Xcellence, FR-Line
SEAT|Arona: SE, SE Technology, SE Technology Lux, FR, FR Sport, FR Edition, FR Limited Edition, Xcellence, Xcellence Lux, Xperience, Xperience Lux
SEAT|Ateca: S, SE, SE L, SE Technology, FR, FR Sport, FR Black Edition, First Edition, Xcellence, Xcellence Lux, Xperience, Xperience Lux
SEAT|Ibiza: Reference, Stylance, Formula Sport, S, SE, SE Technology, Chill, Good Stuff, Sport, Sportrider, Vista, Toca, I-Tech, Connect, FR, FR Technology, FR Black, FR Sport, FR Edition, Xcellence, Xcellence Lux, Anniversary Limited Edition, Bocanegra, Cupra
SEAT|Leon: Reference, Reference Sport, Stylance, S, SE, SE Technology, SE Dynamic, SE Dynamic Technology, Sport, FR, FR Technology, FR Titanium, FR Sport, FR Black Edition, FR First Edition, Xcellence, Xcellence Technology, Xcellence Lux, X-Perience, Cupra, Cupra R, Cupra 280, Cupra 290, Cupra 300
SEAT|Mii: S, SE, Toca, I-Tech, Chic, Sport, Design Mii, Mii by Cosmopolitan, FR Line
SEAT|Tarraco: SE, SE Technology, First Edition, FR, FR Sport, Xcellence, Xcellence Lux, Xperience, Xperience Lux
Skoda|Citigo: S, SE, SE L, Sport, Elegance, GreenTech, Black Edition, Colour Edition, Monte Carlo
Skoda|Enyaq: 50, 60, 80, 80x, 85, 85x, Loft, Lodge, Lounge, Suite, ecoSuite, Edition, SportLine, SportLine Plus, Founders Edition, Laurin & Klement, vRS
Skoda|Fabia: Classic, Ambiente, Comfort, Elegance, Bohemia, Silverline, Blackline, Level 1, Level 2, Level 3, S, SE, SE L, SE Technology, SE Comfort, SE Edition, Reaction, GreenLine, Colour Edition, Black Edition, Design Edition, Sport, Monte Carlo, vRS
Skoda|Kamiq: S, SE, SE Drive, SE Edition, SE Technology, SE L, SE L Executive, Design, Monte Carlo
Skoda|Karoq: S, SE, SE Drive, SE Edition, SE Technology, SE L, SE L Executive, Edition, Scout, SportLine
Skoda|Kodiaq: S, SE, SE Drive, SE Technology, SE L, SE L Executive, Edition, Scout, SportLine, Laurin & Klement, vRS
Skoda|Octavia: Classic, Ambiente, Elegance, Laurin & Klement, S, SE, SE Plus, SE Business, SE Drive, SE Technology, SE Sport, SE L, SE L First Edition, Black Edition, GreenLine, Scout, SportLine, vRS, vRS 230, vRS 245, vRS Challenge
Skoda|Scala: S, SE, SE Drive, SE Edition, SE Technology, SE L, SE L Executive, Colour Edition, Design, Monte Carlo
Skoda|Superb: Classic, Comfort, Ambiente, Elegance, S, SE, SE Plus, SE Business, SE Technology, SE L, SE L Executive, Black Edition, GreenLine, SportLine, SportLine Plus, Laurin & Klement, iV
Skoda|Yeti: E, S, SE, SE Plus, SE Business, SE L, SE L Drive, Elegance, Outdoor, Black Edition, GreenLine, Monte Carlo, Laurin & Klement
Smart|#1: Pure, Pro, Pro+, Premium, Brabus
Smart|#3: Pro, Pro+, Premium, 25th Anniversary Edition, Brabus
Smart|Forfour: Pure, Pulse, Passion, Black, Proxy, Prime, Edition 1, White Edition, Urban Shadow Edition, Brabus Xclusive, Brabus
Smart|Fortwo: Pure, Pulse, Passion, Proxy, Prime, Black, Grandstyle, Edition 1, Edition 21, White Edition, Urban Shadow Edition, mhd, Brabus Xclusive, Brabus
Subaru|Forester: X, XC, XE, XE Premium, XEn, XSn, XT, X All Weather, S Turbo, Sport, Field, e-Boxer XE, e-Boxer XE Premium
Subaru|Impreza: GL, GX, GX Sport, R, RC, RX, SE, Sport, Turbo 2000, WRX, WRX STI, WRX STI Type UK, RB5, RB320, WR1, P1, 22B STI
Subaru|Outback: S, SE, SE Premium, SE NavPlus, SX, RE, REn, Limited, Field, Touring
Subaru|WRX: STI, STI Type UK, STI Final Edition
Suzuki|Alto: GL, SZ, SZ2, SZ3, SZ4, SZ-L, Play
Suzuki|Baleno: GL, GLX, SZ3, SZ-T, SZ5
Suzuki|Celerio: SZ2, SZ3, SZ4
Suzuki|Ignis: GL, GLX, Sport, SZ3, SZ-T, SZ5, SZ5 ALLGRIP, Adventure, Motion, Ultra
Suzuki|Jimny: JLX, JLX+, JLX Mode, O2, SZ3, SZ4, SZ5, Adventure, Light Commercial Vehicle
Suzuki|S-Cross: SZ3, SZ4, SZ-T, SZ5, Motion, Ultra, Ultra ALLGRIP
Suzuki|Splash: GLS, GLS+, SZ2, SZ3, SZ4, SZ-L
Suzuki|Swift: GL, GLX, SZ-L, SZ2, SZ3, SZ4, SZ-T, SZ5, SZ5 ALLGRIP, Attitude, Motion, Ultra, Sport
Suzuki|Vitara: JX, JLX, SZ4, SZ-T, SZ5, SZ5 ALLGRIP, S, Motion, Ultra, Ultra ALLGRIP
Tesla|Model 3: Standard Range Plus, Long Range, Long Range AWD, Performance, Rear-Wheel Drive, Highland
Tesla|Model S: 60, 60D, 70, 70D, 75, 75D, 85, 85D, 90D, 100D, P85, P85+, P85D, P90D, P100D, Standard Range, Long Range, Performance, Plaid
Tesla|Model X: 60D, 75D, 90D, 100D, P90D, P100D, Standard Range, Long Range, Performance, Plaid
Tesla|Model Y: Rear-Wheel Drive, Long Range Rear-Wheel Drive, Long Range AWD, Launch Series, Performance
Toyota|Auris: T2, T3, T4, T Spirit, TR, SR, SR180, Active, Icon, Icon+, Icon Tech, Sport, Design, Colour Collection, Business Edition, Excel
Toyota|Avensis: T2, T3-S, T3-X, T4, T Spirit, TR, Active, Icon, Icon Business Edition, Business Edition, Business Edition Plus, Design, Colour Collection, Excel
Toyota|Aygo: +, Blue, Black, Silver, Platinum, Sport, Go, Ice, Fire, Crazy, Move, Mode, x, x-play, x-pression, x-press, x-style, x-wave, x-cite, x-trend, x-claim, x-clusiv
Toyota|Aygo X: Pure, Design, Edge, Exclusive, Excel, Undercover, Limited Edition, GR Sport
Toyota|bZ4X: Pure, Motion, Vision, Icon, Design, Excel, Premiere Edition
Toyota|C-HR: Icon, Design, Dynamic, Excel, Orange Edition, GR Sport, Limited Edition, Premiere Edition
Toyota|Camry: GL, GLS, GX, CDX, Sport, Design, Excel
Toyota|Corolla: GL, GLS, GS, T2, T3, T Spirit, SR, Colour Collection, Icon, Icon Tech, Design, Excel, GR Sport, Commercial
Toyota|Corolla Touring Sports: Icon, Icon Tech, Design, Excel, Trek, GR Sport
Toyota|GR Supra: 2.0, 2.0 Pro, 3.0, 3.0 Pro, Jarama Racetrack Edition, A90 Edition
Toyota|GR Yaris: Convenience Pack, Circuit Pack, Ogier Edition, Rovanpera Edition
Toyota|GR86: 2.4 Manual, 2.4 Automatic
Toyota|Hilux: HL2, HL3, Active, Icon, Invincible, Invincible X, Invincible 50, GR Sport, GR Sport II
Toyota|Land Cruiser: GX, VX, LC2, LC3, LC4, LC5, Utility, Active, Icon, Invincible, 60th Anniversary, First Edition
Toyota|Prius: T3, T4, T Spirit, 10th Anniversary, Active, Business Edition, Business Edition Plus, Design, Excel, Plug-in
Toyota|Proace: Base, Active, Comfort, Icon, Design, GR Sport
Toyota|RAV4: NRG, GX, VX, XT-R, XT2, XT3, XT4, XT5, SR, SR180, T180, Active, Icon, Invincible, Business Edition, Business Edition Plus, Design, Dynamic, Excel, Black Edition, Adventure, GR Sport
Toyota|Verso: T2, T3, T4, T Spirit, TR, SR, Active, Icon, Trend, Design, Excel
Toyota|Yaris: GS, GLS, CDX, Colour Collection, Ion, T2, T3, T Spirit, T Sport, TR, SR, Active, Edition, Trend, Icon, Icon Plus, Icon Tech, Blue, Sport, Bi-Tone, Y20, Design, Dynamic, Launch Edition, Excel, GR Sport, GRMN, Premiere Edition
Toyota|Yaris Cross: Icon, Design, Dynamic, Excel, GR Sport, Premiere Edition
Vauxhall|Adam: Jam, Glam, Slam, Grand Slam, Unlimited, Energised, Black Edition, White Edition, Griffin, Rocks, Rocks Air, Rocks S, S
Vauxhall|Astra: Life, Club, Breeze, Active, Active Plus, Excite, Energy, Exclusiv, ES, S, Design, SE, SXi, Sport, Tech Line, Tech Line Nav, Business Edition Nav, SRi, SRi Nav, SRi VX-Line, SRi VX-Line Nav, Limited Edition, Elite, Elite Nav, Griffin, GS Line, GS, Ultimate, GSi, VXR
Vauxhall|Corsa: Breeze, Club, Comfort, Life, Active, Expression, Energy, Excite, S, Sting, Sting R, Exclusiv, Design, YES, SXi, SE, SE Nav, SE Premium, SE Edition, SRi, SRi Nav, SRi VX-Line, SRi Premium, Limited Edition, Black Edition, Griffin, Elite, Elite Nav, GS Line, GS, Ultimate, GSi, VXR
Vauxhall|Crossland: SE, SE Edition, Griffin, SRi Nav, Elite, Elite Edition, Design, GS, Ultimate
Vauxhall|Crossland X: SE, SE Nav, Tech Line Nav, Business Edition Nav, Griffin, Sport, SRi Nav, Elite, Elite Nav, Ultimate
Vauxhall|Grandland: SE Edition, Griffin, SRi Nav, Elite Edition, Design, GS Line, GS, Ultimate, GSe
Vauxhall|Grandland X: SE, SE Premium, Tech Line Nav, Business Edition Nav, Griffin, Sport Nav, SRi Nav, Elite Nav, Ultimate, Hybrid4
Vauxhall|Insignia: ES, S, Exclusiv, Energy, Limited Edition, Design, Design Nav, SE, SE Nav, Tech Line, Tech Line Nav, Business Edition Nav, SRi, SRi Nav, SRi VX-Line, SRi VX-Line Nav, Elite, Elite Nav, Griffin, Country Tourer, Ultimate Nav, GSi, VXR, VXR SuperSport
Vauxhall|Meriva: Life, Club, Breeze, Active, Expression, S, Energy, Exclusiv, Design, Tech Line, SE, VXR
Vauxhall|Mokka: S, Exclusiv, Tech Line, Limited Edition, SE, SE Edition, SE Premium, SRi, SRi Premium, Elite, Elite Premium, Griffin, Design, GS Line, GS, Ultimate, Launch Edition, GSe
Vauxhall|Mokka X: Active, Design Nav, Elite, Elite Nav, Griffin, Griffin Plus, Ultimate
Vauxhall|Viva: SE, SL, Rocks, Deluxe
Vauxhall|Vivaro: 2700, 2900, 3100, Edition, Edition Nav, Sportive, Limited Edition Nav, Dynamic, Griffin, Elite, Prime, Pro
Vauxhall|Zafira: Life, Club, Breeze, Comfort, Active, Energy, Exclusiv, Design, SXi, SRi, Elite, GSi, VXR
Vauxhall|Zafira Tourer: ES, Exclusiv, Energy, Design, Tech Line, SE, SRi, SRi Nav, Elite, Elite Nav
Volkswagen|Amarok: Startline, Trendline, Highline, Dark Label, Canyon, Ultimate, Life, Style, PanAmericana, Aventura
Volkswagen|Arteon: SE, Elegance, R-Line, R-Line Edition, eHybrid, R
Volkswagen|Beetle: Design, Sport, Turbo Silver, Turbo Black, 50s Edition, 60s Edition, 70s Edition, Fender Edition, GSR, Dune, R-Line, Luna
Volkswagen|Caddy: C20, Startline, Trendline, Highline, Black Edition, Life, Style, Cargo Commerce, Cargo Commerce Plus, Cargo Commerce Pro, Maxi, Maxi Life
Volkswagen|Golf: E, CL, GL, Driver, V5, V6 4MOTION, GT TDI, S, SE, SE Nav, SEL, Match, Match Edition, BlueMotion, GT, GT Edition, Alltrack, Life, Active, Style, Black Edition, R-Line, R-Line Edition, GTD, GTE, GTE Advance, GTI, GTI Edition 30, GTI Edition 35, GTI Performance, GTI TCR, GTI Clubsport, R32, R, R 20 Years
Volkswagen|ID.3: City, Life, Style, Business, Family, Tech, Tour, Max, 1st Edition, Pure, Pro, Pro S, Essential, Match, GTX, GTX Performance
Volkswagen|ID.4: City, Life, Style, Family, Max, 1st Edition, Pure, Pro, Essential, Match, GTX, GTX Max
Volkswagen|Passat: S, SE, SE Nav, SE Business, SEL, Sport, Highline, Executive, Executive Style, BlueMotion, Alltrack, Life, Elegance, GT, GTE, GTE Advance, R-Line, R-Line Edition, R36
Volkswagen|Polo: E, S, SE, SE Design, SEL, Moda, Twist, Match, Match Edition, Beats, United, Active, Life, Style, Black Edition, BlueMotion, Dune, Sport, R-Line, BlueGT, GTI, GTI+
Volkswagen|Scirocco: GT, GT Black Edition, GTS, BlueMotion, R-Line, R-Line Black Edition, R
Volkswagen|Sharan: S, SE, SE Nav, SEL, Sport, Carat
Volkswagen|T-Cross: S, SE, SEL, Move, United, Active, First Edition, Life, Match, Style, Black Edition, R-Line
Volkswagen|T-Roc: S, SE, SEL, Design, United, Active, Life, Match, Style, Black Edition, R-Line, R
Volkswagen|Taigo: Life, Match, Style, Black Edition, R-Line
Volkswagen|Tiguan: S, SE, SE Nav, SEL, Match, Match Edition, Escape, Sport, United, Active, Life, Elegance, Black Edition, eHybrid, R-Line, R-Line Edition, R-Line Tech, R
Volkswagen|Tiguan Allspace: SE, SE Nav, SEL, Match, Life, Elegance, Black Edition, R-Line, R-Line Tech, R
Volkswagen|Touareg: S, SE, SEL, Sport, Altitude, Escape, Elegance, Black Edition, R-Line, R-Line Plus, R-Line Tech, V10 TDI, R50, R
Volkswagen|Touran: S, SE, SE Family, SE Nav, SEL, Match, Match Edition, Sport, R-Line
Volkswagen|Transporter: T26, T28, T30, T32, Startline, Trendline, Highline, Sportline, Edition, Black Edition, Commerce, Commerce Plus, Commerce Pro, Kombi
Volkswagen|up!: Take up!, Move up!, High up!, Look up!, Club up!, Groove up!, Rock up!, Street up!, Cross up!, Black up!, White up!, up! beats, R-Line, GTI
Volvo|EX30: Core, Plus, Ultra, Single Motor, Single Motor Extended Range, Twin Motor Performance, Cross Country
Volvo|S60: S, ES, SE, SE Nav, SE Lux, SE Lux Nav, Business Edition, Momentum, Momentum Plus, R-Design, R-Design Nav, R-Design Lux Nav, R-Design Edition, R-Design Plus, Inscription, Inscription Plus, Polestar Engineered
Volvo|S90: Momentum, Momentum Plus, R-Design, R-Design Plus, Inscription, Inscription Plus, Recharge Plus, Recharge Ultimate
Volvo|V40: ES, SE, SE Nav, SE Lux, SE Lux Nav, Momentum, Momentum Nav Plus, R-Design, R-Design Nav, R-Design Lux Nav, R-Design Nav Plus, R-Design Pro, R-Design Edition, Inscription, Inscription Edition, Sport Lux
Volvo|V60: ES, SE, SE Nav, SE Lux, SE Lux Nav, Business Edition, Momentum, Momentum Plus, Momentum Pro, R-Design, R-Design Nav, R-Design Lux Nav, R-Design Plus, R-Design Pro, Inscription, Inscription Plus, Core, Plus, Ultimate, Polestar, Polestar Engineered
Volvo|V90: Momentum, Momentum Plus, R-Design, R-Design Plus, R-Design Pro, Inscription, Inscription Plus, Inscription Pro, Plus, Ultimate
Volvo|XC40: Momentum, Momentum Pro, R-Design, R-Design Pro, Inscription, Inscription Pro, First Edition, Core, Plus, Ultimate
Volvo|XC60: ES, SE, SE Nav, SE Lux, SE Lux Nav, Momentum, Momentum Pro, R-Design, R-Design Nav, R-Design Lux Nav, R-Design Pro, Inscription, Inscription Pro, Core, Plus, Ultimate, Polestar Engineered
Volvo|XC90: S, SE, SE Lux, ES, Active, Executive, R-Design, R-Design Pro, Momentum, Momentum Pro, Inscription, Inscription Pro, Core, Plus, Ultimate
`);

/**
 * Finds the variants for one make and model, ignoring letter case and outer spaces. Both arguments
 * may be missing, null or blank: such a call does not throw but ends in an empty list, the same
 * answer as for a model the table doesn't hold, so a caller can't tell the two cases apart. Both
 * parts must match in full, and there is no fallback from a longer model name to a shorter one.
 * For example, "bmw" with "3 series touring" gets the Touring list, while "bmw" with "3 series
 * estate" gets an empty list rather than the one for "BMW|3 Series".
 */
export function getVariantsForModel(make?: string | null, model?: string | null): readonly string[] {
  // Joins the parts with the same "|" separator as the table keys, so " Ford " and "KA+" become
  // "ford|ka+". Trimming works on each part before joining, because spaces next to the separator
  // would otherwise stay inside the key and prevent a match; repeated spaces within a name are
  // kept and do prevent one. With null or undefined, the optional call yields undefined, which the
  // template turns into text: a missing model for Ford gives "ford|undefined", which equals no key
  // in the table. Accents count as well: "CITROËN" lowercases to "citroën" and can match, but
  // "Citroen" can't.
  const query = `${make?.trim()}|${model?.trim()}`.toLowerCase();
  // The stored keys keep their display casing, so a lowercase query can't index the table
  // directly; the scan compares lowercased copies but returns the key as stored, which the next
  // line needs for its access. Only the query is trimmed, so table keys must have no stray spaces
  // around either part. Comparing with strict equality rather than a prefix test keeps neighbours
  // such as "Kia|Niro" and "Kia|Niro EV" or "Ford|Ka" and "Ford|Ka+" apart. If two keys differed
  // only in case, the first would win and the second could never be reached. Each call walks the
  // keys from the start, so its cost grows with the table.
  const key = Object.keys(VARIANTS_BY_MODEL).find((known) => known.toLowerCase() === query);
  // When no key was found, the && stops before the table is indexed with undefined, and the ||
  // replaces that undefined with a new empty array. On a hit, the caller receives the very array
  // held in the table, not a copy. The readonly return type is what keeps it from being changed,
  // and that holds only at compile time: a caller that casts it away and sorts or pushes would
  // alter the list for later lookups of the same model, so copy it first if it has to be modified.
  return (key && VARIANTS_BY_MODEL[key]) || [];
}
